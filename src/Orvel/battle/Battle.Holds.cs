namespace Orvel;

// Pauses and holds, by scripts, dialogs, boss entrances and the curtain. There can be several at a time: the battle
// goes on when all have ended.
public partial class Battle
{
    // Who pauses and who holds the battle. Scripts and stage data count as one holder, null, and each pause or hold
    // that they set gets a new number. By this number, StartAfter ends only those from before a story. For all other
    // holders, the number is 0.
    readonly Holders<int> pausedBy = new();
    readonly Holders<int> heldBy = new();
    int lastNumber;

    /// <summary>
    /// The holder of the battle during a story. It remembers the numbers of the pause and the hold that scripts and
    /// stage data had set before the story; 0 if there was none.
    /// </summary>
    internal sealed class Story(Battle battle)
    {
        public int PauseBefore { get; } = battle.pausedBy.ValueOf(null);
        public int HoldBefore { get; } = battle.heldBy.ValueOf(null);
    }

    /// <summary>Whether the battle is paused. Setting it calls <see cref="SetPauseAll"/>.</summary>
    public bool bPauseAll
    {
        get => pausedBy.IsHeld;
        set => SetPauseAll(value);
    }

    /// <summary>
    /// While true, the stage goes on, but input, AI, ustates and the battle's clocks wait. Setting it does the same as
    /// <see cref="SetHoldLogicForPlayers"/>, except that nobody is made to stand still.
    /// </summary>
    public bool mHoldBattleLogic
    {
        get => heldBy.IsHeld;
        set => SetForScripts(heldBy, value);
    }

    /// <summary>Whether another stage has been asked for, and is not built yet.</summary>
    bool isLeaving;

    /// <summary>Whether the curtain holds the battle, as it does until the new stage can be seen.</summary>
    bool IsBehindCurtain => UICutScene.Cur is { } curtain && heldBy.IsHeldBy(curtain);

    /// <summary>
    /// Whether the battle is changing to another stage, from the request until the curtain has opened.
    /// </summary>
    bool IsChangingStage => isLeaving || IsBehindCurtain;

    /// <summary>Whether pressing any skill button ends the hold that scripts or stage data have set.</summary>
    public bool bAutoEndHoldLogicOnInput;

    /// <summary>The scene event that is raised when a button ends the hold; 0 for none.</summary>
    public int nHoldLogicEndOnInputEvent;

    void SetForScripts(Holders<int> holders, bool on)
    {
        if (on)
            holders.Hold(null, ++lastNumber);
        else
            holders.Release(null);
    }

    /// <summary>
    /// For scripts: pauses the battle, or ends the pause that they have set. If somebody else has paused the battle,
    /// too, it stays paused.
    /// </summary>
    public void SetPauseAll(bool bPause)
    {
        SetForScripts(pausedBy, bPause);
        SetPace();
    }

    void SetPace() => mModeTiming.fOverallTimeScale = bPauseAll ? 0 : 1;

    /// <summary>
    /// For scripts and stages: sets <see cref="mHoldBattleLogic"/>. Options for a hold, with their defaults:
    /// "ForceStand" 1, "EndOnInput" 0, "EndOnInputEvent" 0. Without options, the last two stay as they were.
    /// </summary>
    public void SetHoldLogicForPlayers(bool bHold, object? oFps = null)
    {
        SetForScripts(heldBy, bHold);
        if (!bHold)
            return;

        var options = FunctionParamSet.AutoConvertFrom(oFps);
        if (options != null)
        {
            bAutoEndHoldLogicOnInput = options.SafeI("EndOnInput", 0) == 1;
            nHoldLogicEndOnInputEvent = options.SafeI("EndOnInputEvent", 0);
        }
        if (options == null || options.SafeI("ForceStand", 1) == 1)
            ForceStand();
    }

    /// <summary>Pauses the battle until <see cref="EndHolds"/>.</summary>
    internal void PauseFor(object holder)
    {
        pausedBy.Hold(holder, 0);
        SetPace();
    }

    /// <summary>Holds the battle until <see cref="EndHolds"/>, and makes characters stand still.</summary>
    internal void HoldLogicFor(object holder)
    {
        heldBy.Hold(holder, 0);
        ForceStand();
    }

    /// <summary>Ends the pause and the hold of that holder, if it has any.</summary>
    internal void EndHolds(object holder)
    {
        heldBy.Release(holder);
        if (!bPauseAll)
            return; // SetPace would end a slow motion

        pausedBy.Release(holder);
        SetPace();
    }

    /// <summary>Ends the pause and the hold of scripts and stage data, but not those of others.</summary>
    void EndHoldsOfScripts()
    {
        SetPauseAll(false);
        SetHoldLogicForPlayers(false);
    }

    /// <summary>
    /// Ends the hold by scripts or stage data when a skill button is pressed, if that hold asks for it. Does nothing
    /// while a later hold by somebody else lasts.
    /// </summary>
    void _CheckAndAutoEndHoldLogicByInput()
    {
        if (!bAutoEndHoldLogicOnInput || !heldBy.IsLatest(null) || !IsAnySkillPressed())
            return;

        SetHoldLogicForPlayers(false);
        bAutoEndHoldLogicOnInput = false;
        if (nHoldLogicEndOnInputEvent != 0)
            InvokeSceneEvent(nHoldLogicEndOnInputEvent, 0);
    }

    bool IsAnySkillPressed()
    {
        if (!mUIBattle.IsAlive() || !mUIBattle.mUISkill.IsAlive())
            return false;

        for (var slot = ePlayerSkillChain.attack; slot < ePlayerSkillChain.count; slot++)
            if (mUIBattle.mUISkill.IsKeyPressed((int)slot))
                return true;
        return false;
    }
}
