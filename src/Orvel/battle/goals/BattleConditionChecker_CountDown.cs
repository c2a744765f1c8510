namespace Orvel;

/// <summary>Fails when the time of the fight has run out.</summary>
public sealed class BattleConditionChecker_CountDown(Battle battle, float duration)
    : BattleConditionCheckerBase(battle, Slot)
{
    public const int Slot = 1;

    /// <summary>In seconds of the fight.</summary>
    public readonly float fStartTime = battle.mFightTimeEllaps;
    public readonly float fTotalTime = duration;

    public override int GetResult() => mBattle.mFightTimeEllaps > fStartTime + fTotalTime ? -1 : 0;

    public override void GetValues(out float current, out float maximum)
    {
        current = mBattle.mFightTimeEllaps - fStartTime;
        maximum = fTotalTime;
    }
}
