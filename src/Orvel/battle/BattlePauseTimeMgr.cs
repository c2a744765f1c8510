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

    // No check of IsAlive here: a component that is being destroyed must be removed, too.
    public static void UnReg(BattlePauseTimeComp? comp)
    {
        if (comp is not null)
            lstComp.Remove(comp);
    }

    public static BattlePauseTimeComp? GetCur() => lstComp.Count > 0 ? lstComp[0] : null;

    public static void Clear() => lstComp.Clear();
}
