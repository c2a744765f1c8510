namespace Orvel;

/// <summary>Fails when the time limit has run out.</summary>
public sealed class BattleConditionChecker_CountDown(Battle battle, float duration)
    : BattleConditionCheckerBase(battle, Slot)
{
    public const int Slot = 1;

    /// <summary><see cref="Battle.mFightTimeEllaps"/> when the count-down began.</summary>
    public readonly float fStartTime = battle.mFightTimeEllaps;

    /// <summary>In seconds.</summary>
    public readonly float fTotalTime = duration;

    public override int GetResult() => mBattle.mFightTimeEllaps > fStartTime + fTotalTime ? Failure : Undecided;

    public override void GetValues(out float current, out float maximum)
    {
        current = mBattle.mFightTimeEllaps - fStartTime;
        maximum = fTotalTime;
    }
}
