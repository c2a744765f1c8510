namespace Orvel;

/// <summary>Watches the side goals of a stage and tells of each once when it is reached.</summary>
public sealed class BattleMinorObjectiveMgr(Battle owner)
{
    public sealed class MinorObjective
    {
        public bool active;
        public BattleStarStatus bss = null!;
        public FunctionParamSet? fps;
        public int nReqCount;

        /// <summary>When it was reached, in seconds of the fight.</summary>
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

    /// <summary>"At most" counts like "at least" here, and "at least in percent" like "at most".</summary>
    public bool CheckMODone(MinorObjective mo)
    {
        BattleStar.Instance.FillNumbers(mo.bss, false);
        return mo.bss.compare switch
        {
            1 or 2 => mo.bss.cur >= mo.nReqCount,
            3 or 4 => mo.bss.cur <= mo.nReqCount,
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
