namespace Orvel;

/// <summary>Reports that it has been held for a while. A finger that moves too far cancels the hold.</summary>
public sealed class UIPressHold : Component, IPointerDown, IPointerUp, IPointerDrag
{
    public float fDelay = 0.5f;
    public Node? goEvent;
    public UILuaNode? mNodeEvent;
    public string sEvent = "";
    public string sEndEvent = "";

    /// <summary>
    /// Whether to report again after each <see cref="fDelay"/>. The release is then reported only if the hold was
    /// cancelled.
    /// </summary>
    public bool bRepeatCall;
    public float fDragBreakDistance = 100;

    [NotData]
    public float fTime;

    [NotData]
    public float fCurDragDistance;

    /// <summary>Whether a finger is down on the widget and has not cancelled the hold.</summary>
    [NotData]
    public bool bPressing;

    /// <summary>Whether this hold was cancelled or, without <see cref="bRepeatCall"/>, reported.</summary>
    [NotData]
    public bool bInvoked;

    /// <summary>The list around the widget, while a drag on the widget scrolls it.</summary>
    IPointerDrag? list;

    /// <summary>The id of the finger that scrolls the list.</summary>
    int finger;

    /// <summary>
    /// The list around the widget. Null if there is none, or if another component on the node handles drags.
    /// </summary>
    IPointerDrag? Around
    {
        get
        {
            for (int i = 0; i < Node.ComponentCount; i++)
                if (Node.ComponentAt(i) is IPointerDrag and not UIPressHold and Component { IsLive: true })
                    return null;
            return Node.Above<IPointerDrag>();
        }
    }

    // An inactive node is not notified of the release.
    protected override void OnDisabled()
    {
        bPressing = bInvoked = false;
        OnEndDrag(new() { Id = finger });
    }

    public void OnPointerDown(PointerEvent eventData)
    {
        bPressing = IsLive;
        fTime = fCurDragDistance = 0;
    }

    public void OnInitializePotentialDrag(PointerEvent eventData) => Around?.OnInitializePotentialDrag(eventData);

    public void OnBeginDrag(PointerEvent eventData)
    {
        if (list != null)
            return; // a second finger

        list = Around;
        finger = eventData.Id;
        list?.OnBeginDrag(eventData);
    }

    public void OnDrag(PointerEvent eventData)
    {
        fCurDragDistance += eventData.Delta.Length();
        list?.OnDrag(eventData);
    }

    public void OnEndDrag(PointerEvent eventData)
    {
        if (eventData.Id != finger)
            return;

        list?.OnEndDrag(eventData);
        list = null;
    }

    protected override void OnStep()
    {
        if (!bPressing || bInvoked)
            return;

        fTime += Clock.Delta;
        if (fCurDragDistance >= fDragBreakDistance)
        {
            bPressing = false;
            bInvoked = true;
            return;
        }
        if (fTime <= fDelay)
            return;

        if (bRepeatCall)
            fTime = 0;
        else
            bInvoked = true;
        Tell(sEvent);
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        bPressing = false;
        fTime = 0;
        if (!bInvoked)
            return;

        bInvoked = false;
        Tell(sEndEvent);
    }

    void Tell(string sEvent)
    {
        goEvent?.Send(sEvent, this);
        mNodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams1(this));
    }
}
