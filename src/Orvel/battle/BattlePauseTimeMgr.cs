namespace Orvel;

/// <summary>Holds each <see cref="BattlePauseTimeComp"/> that stops the battle's clock at the moment.</summary>
public static class BattlePauseTimeMgr
{
    static readonly List<BattlePauseTimeComp> lstComp = [];

    static BattlePauseTimeMgr() => StaticState.Register(Clear);

    public static void Reg(BattlePauseTimeComp? comp)
    {
        if (comp.IsAlive() && !lstComp.Contains(comp))
            lstComp.Add(comp);
    }

    // Whoever unregisters may just be dying.
    public static void UnReg(BattlePauseTimeComp? comp)
    {
        if (comp is not null)
            lstComp.Remove(comp);
    }

    public static BattlePauseTimeComp? GetCur() => lstComp.Count > 0 ? lstComp[0] : null;

    public static void Clear() => lstComp.Clear();
}
