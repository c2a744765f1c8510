/*
 * Holds a scroll rectangle, a script node with an event name, and an animation flag.
 */
namespace Orvel;

public partial class ScrollRectAutoCenterOnChild : Component
{
    public UILuaNode? nodeEvent;
    public string sScrollFocusEvent = "";
    public ScrollRectExtended? scroll;
    public bool bIsAnimating;
}
