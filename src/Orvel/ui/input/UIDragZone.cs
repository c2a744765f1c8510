/*
 * Passes the drag callbacks on as events, both to a node and to a script. The start sets
 * bIsDragging, and movements and the end are reported only while it is set, so a drag that began
 * while the component was not live stays silent to its end.
 */
namespace Orvel;

/// <summary>Reports drags on its node: the start, each movement and the end.</summary>
public sealed class UIDragZone : Component, IPointerDrag
{
    /// <summary>The reported drag is multiplied by this; 0 ignores an axis.</summary>
    public Vector2 vScale = Vector2.One;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventStart = "";
    public string sEventDrag = "";
    public string sEventEnd = "";

    [NotData]
    public Vector2 vLastDragAccumulate;

    [NotData]
    public bool bIsDragging;

    /// <summary>
    /// A drag cut off here sends no end event, and its later movements stay unreported even if the
    /// component is enabled again.
    /// </summary>
    protected override void OnDisabled() => bIsDragging = false;

    public void OnBeginDrag(PointerEvent eventData)
    {
        if (!IsLive)
            return;

        bIsDragging = true;
        vLastDragAccumulate = default;
        goEvent?.Send(sEventStart, required: true);
        nodeEvent?.OnEvent(sEventStart);
    }

    public void OnDrag(PointerEvent eventData)
    {
        if (!IsLive || !bIsDragging)
            return;

        var delta = eventData.Delta * vScale;
        // Sums the scaled movement: with vScale (1, 0), a delta of (5, 3) adds (5, 0).
        vLastDragAccumulate += delta;
        goEvent?.Send(sEventDrag, delta, required: true);
        nodeEvent?.OnEventWithParam(sEventDrag, ScriptUtils.GetParams1(delta));
    }

    public void OnEndDrag(PointerEvent eventData)
    {
        if (!IsLive || !bIsDragging)
            return;

        bIsDragging = false;
        goEvent?.Send(sEventEnd, required: true);
        nodeEvent?.OnEvent(sEventEnd);
    }
}
