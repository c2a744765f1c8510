namespace Orvel;

/// <summary>
/// A goal or a limit of the battle. When it is decided, it raises a scene event and can call a script. It does not win
/// or lose the stage by itself.
/// </summary>
public abstract class BattleConditionCheckerBase(Battle battle, int type)
{
    // The results of GetResult.
    public const int Undecided = 0;
    public const int Success = 1;
    public const int Failure = -1;

    public readonly Battle mBattle = battle;

    /// <summary>Its slot in the <see cref="BattleConditionCheckerList"/>.</summary>
    public readonly int nConditionType = type;

    /// <summary>
    /// The scene event to raise on success. With 0, <see cref="sSuccCallScript"/> is not called either.
    /// </summary>
    public int nSuccEvent;

    /// <summary>
    /// The scene event to raise on failure. With 0, <see cref="sFailCallScript"/> is not called either.
    /// </summary>
    public int nFailEvent;

    /// <summary>The function of "BattleLua" to call on success; empty for none.</summary>
    public string sSuccCallScript = "";

    /// <summary>The function of "BattleLua" to call on failure; empty for none.</summary>
    public string sFailCallScript = "";

    /// <summary>False once the checker has ended.</summary>
    public bool bEnable = true;

    /// <summary>Another checker that ends together with this one; null for none.</summary>
    internal BattleConditionCheckerBase? Counterpart;

    public virtual void DoUpdate(float step) { }

    public virtual int GetResult() => Undecided;

    /// <summary>The progress, for a display.</summary>
    public virtual void GetValues(out float current, out float maximum) => current = maximum = 0;

    public virtual void EndWithResultEvent(int result)
    {
        bEnable = false;
        Counterpart?.bEnable = false;
        var (ev, script) = result switch
        {
            Success => (nSuccEvent, sSuccCallScript),
            Failure => (nFailEvent, sFailCallScript),
            _ => (0, ""),
        };
        if (ev == 0)
            return;

        mBattle.InvokeSceneEvent(ev, 0);
        if (script != "")
            mBattle.mScrObj?.CallMember(script, ScriptUtils.GetParams0());
    }
}
