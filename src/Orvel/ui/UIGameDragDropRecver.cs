/*
 * Gives a node a tag and makes it a type that UIGameDragDropItem can refer to.
 */
namespace Orvel;

public partial class UIGameDragDropRecver : Component
{
    public string sTag = "";
}
