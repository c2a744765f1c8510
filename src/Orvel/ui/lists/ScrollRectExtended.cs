/*
 * Hands each phase of a drag to the base scroll view and then to Tell, which runs a callback
 * before the script event. A drag that Follows rejects reaches neither. The callbacks are plain
 * fields, so ScrollRectAutoCenterOnChild, which assigns two of them, replaces what was set there.
 */
namespace Orvel;

/// <summary>A scroll view that reports its drags.</summary>
public class ScrollRectExtended : ScrollView
{
    public delegate void ScrollRectExtend_Event(PointerEvent eventData);

    public UILuaNode? nodeEvent;
    public string sEventDragBegin = "";
    public string sEventDragChange = "";
    public string sEventDragRelease = "";

    [NotData]
    public ScrollRectExtend_Event? cbDragBegin;

    [NotData]
    public ScrollRectExtend_Event? cbDragging;

    [NotData]
    public ScrollRectExtend_Event? cbDragEnd;

    public override void OnBeginDrag(PointerEvent eventData)
    {
        if (!Follows(eventData))
            return;

        base.OnBeginDrag(eventData);
        Tell(cbDragBegin, sEventDragBegin, eventData);
    }

    public override void OnDrag(PointerEvent eventData)
    {
        if (!Follows(eventData))
            return;

        base.OnDrag(eventData);
        Tell(cbDragging, sEventDragChange, eventData);
    }

    public override void OnEndDrag(PointerEvent eventData)
    {
        if (!Follows(eventData))
            return;

        // The base must end its drag first, so that a callback that calls StopMoving, as centering
        // does, also stops movement started here.
        base.OnEndDrag(eventData);
        Tell(cbDragEnd, sEventDragRelease, eventData);
    }

    void Tell(ScrollRectExtend_Event? callback, string sEvent, PointerEvent eventData)
    {
        callback?.Invoke(eventData);
        nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams1(eventData));
    }
}
