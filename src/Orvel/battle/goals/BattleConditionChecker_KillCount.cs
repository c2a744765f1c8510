/*
 * Compares the battle's running count of dead enemies with the count taken at construction, so
 * earlier deaths don't contribute to the goal.
 */
namespace Orvel;

/// <summary>Succeeds when this many more enemies have died.</summary>
public sealed class BattleConditionChecker_KillCount(Battle battle, int count)
    : BattleConditionCheckerBase(battle, Slot)
{
    public const int Slot = 2;

    public readonly int nKillCount = count;
    public readonly int nKillCountAtStart = battle.mStatistics?.nEnemyDieCount ?? 0;

    int Killed => (mBattle.mStatistics?.nEnemyDieCount ?? 0) - nKillCountAtStart;

    /// <summary>
    /// Once bEnable is cleared, a reached goal reads as Undecided again.
    /// </summary>
    public override int GetResult() => bEnable && Killed >= nKillCount ? Success : Undecided;

    public override void GetValues(out float current, out float maximum)
    {
        current = Killed;
        maximum = nKillCount;
    }
}
