namespace Orvel;

/// <summary>Knows each <see cref="BattlePauseTimeComp"/> that is active.</summary>
public static class BattlePauseTimeMgr
{
    static readonly List<BattlePauseTimeComp> lstComp = [];

    static BattlePauseTimeMgr() => StaticState.Register(Clear);

    public static void Reg(BattlePauseTimeComp? comp)
    {
        if (comp.IsAlive() && !lstComp.Contains(comp))
            lstComp.Add(comp);
    }

    // The component may be about to be destroyed, so IsAlive is not asked here.
    public static void UnReg(BattlePauseTimeComp? comp)
    {
        if (comp is not null)
            lstComp.Remove(comp);
    }

    public static BattlePauseTimeComp? GetCur() => lstComp.Count > 0 ? lstComp[0] : null;

    public static void Clear() => lstComp.Clear();
}
