/*
 * Pairs a script node with the name of its drag event.
 */
namespace Orvel;

public partial class UISimpleDragger : Component
{
    public LuaNode? nodeEvent;
    public string sDragEvent = "";
}
