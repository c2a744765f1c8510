namespace Orvel;

/// <summary>Notifies a script of press and release, and repeatedly in between.</summary>
public sealed class UIRepeatPressLua : Component, IPointerDown, IPointerUp
{
    public string sEvent = "";
    public UILuaNode? nodeEvent;
    public float fInterval = 0.5f;

    [NotData]
    public float fPressLeng;

    [NotData]
    public bool bPressDown;

    /// <summary>
    /// When the last repeat was sent. A new press does not reset it, so the first repeat may follow a press at once.
    /// </summary>
    [NotData]
    public float fLastInvokeTime;

    // An inactive node is not notified of the release.
    protected override void OnDisabled() => bPressDown = false;

    public void OnPointerDown(PointerEvent eventData)
    {
        if (!IsLive)
            return;

        fPressLeng = 0;
        bPressDown = true;
        Tell();
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (!bPressDown)
            return;

        bPressDown = false;
        Tell();
    }

    protected override void OnStep()
    {
        if (!bPressDown)
            return;

        fPressLeng += Clock.Delta;
        if (Clock.Now - fLastInvokeTime <= fInterval)
            return;

        Tell();
        fLastInvokeTime = Clock.Now;
    }

    void Tell() => nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams2(this, bPressDown));
}
