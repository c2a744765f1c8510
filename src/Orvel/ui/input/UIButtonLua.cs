namespace Orvel;

/// <summary>Notifies a script of clicks, at most once per interval.</summary>
public sealed class UIButtonLua : Component, IPointerClick
{
    public string sEvent = "";
    public UILuaNode? nodeEvent;

    /// <summary>In seconds. Clicks are also ignored for this long after the game's clock has started.</summary>
    public float fInterval = 1;

    /// <summary>When the last click was sent.</summary>
    [NotData]
    public float timeRecord;

    public void OnPointerClick(PointerEvent eventData)
    {
        if (!IsLive || Clock.Now - timeRecord < fInterval || !nodeEvent.IsAlive() || sEvent == "")
            return;

        nodeEvent.OnEventWithParam(sEvent, ScriptUtils.GetParams1(this));
        timeRecord = Clock.Now;
    }
}
