namespace Orvel;

/// <summary>While its object is on, the time of the battle stands still.</summary>
public sealed class BattlePauseTimeComp : Component
{
    protected override void OnEnabled() => BattlePauseTimeMgr.Reg(this);

    protected override void OnDisabled() => BattlePauseTimeMgr.UnReg(this);
}
