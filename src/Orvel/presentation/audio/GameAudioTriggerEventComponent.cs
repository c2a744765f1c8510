using Vorn.Lua;

namespace Orvel;

/// <summary>Triggers an audio event when its object starts, or each time it is switched on.</summary>
[Script("OrvelAudio.GameAudioTriggerEventComponent")]
public sealed class GameAudioTriggerEventComponent : Component
{
    public enum eMode
    {
        start = 0,
        enable = 1,
    }

    public string sEvent = "";
    public eMode mMode = eMode.enable;

    protected override void OnFirstStep() => TriggerIn(eMode.start);

    protected override void OnEnabled() => TriggerIn(eMode.enable);

    void TriggerIn(eMode mode)
    {
        if (mMode == mode && !string.IsNullOrEmpty(sEvent))
            GameAudioMgr.Instance.TriggerSimple(sEvent);
    }
}
