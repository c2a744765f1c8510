/*
 * Holds a drag item's press delay, zone and scroll view, and five event names beside the script
 * node they accompany.
 */
namespace Orvel;

public partial class UIGameDragDropItem : Component
{
    public float fPressHoldDelay = 0.5f;
    public Rect rcForceDragZone;
    public LuaNode? nodeEvent;
    public ScrollView? scrParent;
    public string sPressBegin = "";
    public string sDragBegin = "";
    public string sCancelDrag = "";
    public string sEventMove = "";
    public string sEventRelease = "";
    /// <summary>
    /// Null until a receiver is assigned, so test it before use.
    /// </summary>
    public UIGameDragDropRecver? mLastTarget;
    public bool _Dragging;
}
