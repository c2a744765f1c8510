using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Triggers an audio event when its node starts, or each time the node becomes active. Repeating sounds last as long as
/// the node is active.
/// </summary>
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

    /// <summary>Identifies the sounds of this component; 0 until it has triggered any.</summary>
    long caller;
    bool endedRepeats;

    protected override void OnFirstStep()
    {
        if (mMode == eMode.start)
            Trigger();
    }

    protected override void OnEnabled()
    {
        if (mMode == eMode.enable || endedRepeats)
            Trigger();
    }

    protected override void OnDisabled() =>
        endedRepeats = caller != 0 && GameAudioMgr.Instance.EndRepeatsByCaller(caller);

    protected override void OnRenewed() => endedRepeats = false;

    void Trigger()
    {
        if (string.IsNullOrEmpty(sEvent))
            return;

        if (caller == 0)
            caller = GameAudioMgr.CallerKey(GameAudioMgr.NewSession(), GameAudioMgr.eCaller.part, 0);
        var start = new GameAudioEventStartParams
        {
            str = 1,
            tag = "",
            caller = caller,
        };
        GameAudioMgr.Instance.Trigger(sEvent, start, false);
    }
}
