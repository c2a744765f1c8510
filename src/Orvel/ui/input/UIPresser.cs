namespace Orvel;

/// <summary>Notifies an object of press and release. A finger that leaves the widget counts as a release.</summary>
public sealed class UIPresser : Component, IPointerDown, IPointerUp, IPointerExit
{
    public Node? goEvent;
    public string sPressEvent = "";
    public string sReleaseEvent = "";

    [NotData]
    public bool pressed;

    // An inactive node is not notified of the release.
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

    /// <summary>Sends the event. False if it has no name, or if there is no object to send it to.</summary>
    bool Tell(string sEvent)
    {
        if (!goEvent.IsAlive() || sEvent == "")
            return false;

        goEvent.Send(sEvent, required: true);
        return true;
    }
}
