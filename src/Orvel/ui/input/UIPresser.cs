namespace Orvel;

/// <summary>Tells an object of press and release; leaving counts as a release.</summary>
public sealed class UIPresser : Component, IPointerDown, IPointerUp, IPointerExit
{
    public Node? goEvent;
    public string sPressEvent = "";
    public string sReleaseEvent = "";

    [NotData]
    public bool pressed;

    // An object that is off hears of no release.
    protected override void OnDisabled() => pressed = false;

    public void OnPointerDown(PointerEvent eventData)
    {
        if (IsLive && Tell(sPressEvent))
            pressed = true;
    }

    public void OnPointerUp(PointerEvent eventData) => Release();

    public void OnPointerExit(PointerEvent eventData) => Release();

    void Release()
    {
        if (pressed && Tell(sReleaseEvent))
            pressed = false;
    }

    public void OnPress(bool bPress) => Tell(bPress && sPressEvent != "" ? sPressEvent : sReleaseEvent);

    /// <summary>Whether there was something to send and somebody to send it to.</summary>
    bool Tell(string sEvent)
    {
        if (!goEvent.IsAlive() || sEvent == "")
            return false;

        goEvent.Send(sEvent, required: true);
        return true;
    }
}
