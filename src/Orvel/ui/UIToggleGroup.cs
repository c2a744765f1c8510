/*
 * Holds a toggle and two possible event targets, a node and a script node.
 */
namespace Orvel;

public partial class UIToggleGroup : Component
{
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    /// <summary>
    /// Refers to a single toggle, not to a list.
    /// </summary>
    public Toggle? lstTg;
}
