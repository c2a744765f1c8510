/*
 * Names one script event each for the begin, change and release of a drag.
 */
namespace Orvel;

public partial class ScrollRectExtended
{
    public UILuaNode? nodeEvent;
    public string sEventDragBegin = "";
    public string sEventDragChange = "";
    public string sEventDragRelease = "";
}
