namespace Orvel;

/// <summary>
/// A goal or a limit of the battle. Once decided it raises a scene event and calls "BattleLua"; winning and losing is
/// left to those.
/// </summary>
public abstract class BattleConditionCheckerBase(Battle battle, int type)
{
    // What GetResult answers.
    public const int Undecided = 0;
    public const int Success = 1;
    public const int Failure = -1;

    public readonly Battle mBattle = battle;

    /// <summary>Its slot in the <see cref="BattleConditionCheckerList"/>.</summary>
    public readonly int nConditionType = type;

    /// <summary>The scene event of success; with 0 no script is called either.</summary>
    public int nSuccEvent;

    /// <summary>The scene event of failure; with 0 no script is called either.</summary>
    public int nFailEvent;

    /// <summary>The member of "BattleLua" that hears of success; empty for none.</summary>
    public string sSuccCallScript = "";

    /// <summary>The member of "BattleLua" that hears of failure; empty for none.</summary>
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
