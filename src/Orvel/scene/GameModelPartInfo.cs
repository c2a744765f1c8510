/*
 * Attaches a part's tag to a node as a component, empty by default.
 */
namespace Orvel;

public partial class GameModelPartInfo : Component
{
    public string sPartTag = "";
}
