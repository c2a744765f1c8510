namespace Orvel;

/// <summary>Sends its event faster and faster while it is held, for buttons that count up.</summary>
public sealed class UILongPress : Component, IPointerDown, IPointerUp
{
    const float Faster = 0.05f;

    public float fDelay = 0.5f;
    public Node? goEvent;
    public string sEvent = "";
    public string sEndEvent = "";
    public string sNodeEvent = "";
    public string sNodeEndEvent = "";
    public UILuaNode? nodeEvent;

    [NotData]
    public float fTime;

    [NotData]
    public bool bPressing;

    [NotData]
    public bool bInvoked;

    /// <summary>
    /// Seconds between two events. Events shorten this, down to 0.05. <see cref="OnRelease"/> resets it, the end of a
    /// press does not.
    /// </summary>
    [NotData]
    public float deltaDelay;

    protected override void OnEnabled() => OnRelease();

    protected override void OnDisabled() => bPressing = false;

    public void OnRelease() => deltaDelay = fDelay;

    public void OnPointerDown(PointerEvent eventData)
    {
        bPressing = IsLive;
        fTime = 0;
        bInvoked = false;
    }

    public void OnPointerUp(PointerEvent eventData) => bPressing = false;

    protected override void OnStep()
    {
        if (!bPressing)
            return;

        fTime += Clock.Delta;
        if (fTime <= deltaDelay)
            return;

        fTime -= deltaDelay;
        deltaDelay = Math.Max(deltaDelay - Faster, Faster);
        goEvent?.Send(sEvent, this, required: true);
        nodeEvent?.OnEventWithParam(sNodeEvent, ScriptUtils.GetParams1(this));
    }
}
