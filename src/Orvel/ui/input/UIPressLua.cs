namespace Orvel;

/// <summary>Notifies a script of press and release.</summary>
public sealed class UIPressLua : Component, IPointerDown, IPointerUp
{
    [NotData]
    public bool bPressed;
    public string sEvent = "";
    public UILuaNode? nodeEvent;

    // An inactive node is not notified of the release.
    protected override void OnDisabled() => bPressed = false;

    public void OnPointerDown(PointerEvent eventData)
    {
        if (IsLive)
            Tell(true);
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (bPressed)
            Tell(false);
    }

    void Tell(bool isDown)
    {
        bPressed = isDown;
        nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams2(this, isDown));
    }
}
