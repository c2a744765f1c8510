namespace Orvel;

/// <summary>
/// Watches the side goals of a stage. Each one that is reached is shown in a tip, and can call a script.
/// </summary>
public sealed class BattleMinorObjectiveMgr(Battle owner)
{
    public sealed class MinorObjective
    {
        /// <summary>True until the objective is reached.</summary>
        public bool active;
        public BattleStarStatus bss = null!;

        /// <summary>
        /// Options: "Icon", the icon of the tip; "func", a Lua function that is called when the objective is reached.
        /// </summary>
        public FunctionParamSet? fps;

        /// <summary>The value at which the objective is reached.</summary>
        public int nReqCount;

        /// <summary><see cref="Battle.mFightTimeEllaps"/> when the objective was reached.</summary>
        public float fFinishTime;
    }

    public readonly Battle mOwner = owner;
    public float fUpdateInterval = 0.1f;
    public float fLastUpdateEllaps;
    public readonly List<MinorObjective> lstObj = [];

    public int Count => lstObj.Count;

    public MinorObjective? At(int i) => (uint)i < (uint)lstObj.Count ? lstObj[i] : null;

    public void AddObjective(BattleStarStatus? bss, int reqcount, object? ofps)
    {
        if (bss != null)
            lstObj.Add(
                new()
                {
                    active = true,
                    bss = bss,
                    fps = FunctionParamSet.AutoConvertFrom(ofps),
                    nReqCount = reqcount,
                }
            );
    }

    public void DoUpdate(float tm)
    {
        fLastUpdateEllaps += tm;
        if (fLastUpdateEllaps < fUpdateInterval)
            return;

        fLastUpdateEllaps = 0;
        for (int i = 0; i < lstObj.Count; i++)
        {
            var mo = lstObj[i];
            if (!mo.active || !CheckMODone(mo))
                continue;

            mo.active = false;
            mo.fFinishTime = mOwner.mFightTimeEllaps;
            _NotifyDone(mo);
        }
    }

    /// <summary>
    /// Whether the objective is reached. A count has to be at least the required value, and a percentage at most that
    /// value, even where the same condition for a star asks for the opposite. Objectives without a number are never
    /// reached.
    /// </summary>
    public bool CheckMODone(MinorObjective mo)
    {
        BattleStar.Instance.FillNumbers(mo.bss, false);
        return mo.bss.compare switch
        {
            StarCompare.AtLeast or StarCompare.AtMost => mo.bss.cur >= mo.nReqCount,
            StarCompare.AtLeastPercent or StarCompare.AtMostPercent => mo.bss.cur <= mo.nReqCount,
            _ => false,
        };
    }

    void _NotifyDone(MinorObjective mo)
    {
        if (mOwner.mUIBattle is not { } ui || !ui.IsAlive())
            return;

        if (ui.mProcessTipText is { } tip && tip.IsAlive())
            tip.ShowText(
                mo.bss.text.Replace("#REQ#", $"{mo.bss.req}"),
                $"{mo.nReqCount}/{mo.bss.req}",
                mo.fps?.SafeI("Icon", 1) ?? 1
            );
        if (mo.fps?.GetS("func") is { Length: > 0 } func)
            ScriptMgr.Instance.ScriptStaticCall(func, ScriptUtils.GetParams1(mo));
    }
}
