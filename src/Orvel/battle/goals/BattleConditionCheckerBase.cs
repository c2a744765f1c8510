namespace Orvel;

/// <summary>A goal of the fight, or a limit. When it is decided, it raises a scene event and calls the fight's script; it decides nothing itself.</summary>
public abstract class BattleConditionCheckerBase(Battle battle, int type)
{
    public readonly Battle mBattle = battle;

    /// <summary>Its place in the list.</summary>
    public readonly int nConditionType = type;

    /// <summary>The scene events of success and failure; 0 for none.</summary>
    public int nSuccEvent;
    public int nFailEvent;

    /// <summary>Members of the fight's script object.</summary>
    public string sSuccCallScript = "";
    public string sFailCallScript = "";

    /// <summary>Off once it has ended.</summary>
    public bool bEnable = true;

    public virtual void DoUpdate(float step) { }

    /// <summary>1 for success, -1 for failure, 0 as long as it is open.</summary>
    public virtual int GetResult() => 0;

    /// <summary>How far it has come, to be shown.</summary>
    public virtual void GetValues(out float current, out float maximum) => current = maximum = 0;

    public virtual void EndWithResultEvent(int result)
    {
        bEnable = false;
        var (ev, script) = result switch
        {
            1 => (nSuccEvent, sSuccCallScript),
            -1 => (nFailEvent, sFailCallScript),
            _ => (0, ""),
        };
        if (ev == 0)
            return;

        mBattle.InvokeSceneEvent(ev, 0);
        if (script != "")
            mBattle.mScrObj?.CallMember(script, ScriptUtils.GetParams0());
    }
}
