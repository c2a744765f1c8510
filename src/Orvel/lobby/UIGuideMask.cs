/*
 * Holds a guide mask's picture and button nodes and click flag.
 */
namespace Orvel;

public partial class UIGuideMask : Component
{
    public Node? trPics;
    public Node? trBtns;
    public UILuaNode? goEvent;
    public UILuaNode? nodeEvent;
    public bool bClicked;
}
