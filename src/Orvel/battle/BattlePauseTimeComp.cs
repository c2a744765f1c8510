namespace Orvel;

/// <summary>While it is active, <see cref="Battle.mFightTimeEllaps"/> stands still.</summary>
public sealed class BattlePauseTimeComp : Component
{
    protected override void OnEnabled() => BattlePauseTimeMgr.Reg(this);

    protected override void OnDisabled() => BattlePauseTimeMgr.UnReg(this);
}
