namespace Orvel;

/// <summary>Succeeds when this many groups of NPCs have been cleared in the stage.</summary>
public sealed class BattleConditionChecker_KillGroup(Battle battle, int count)
    : BattleConditionCheckerBase(battle, Slot)
{
    public const int Slot = 3;

    public readonly int nKillGCount = count;

    int Cleared => mBattle.mStatistics?.nClearedGroupCount ?? 0;

    public override int GetResult() => bEnable && Cleared >= nKillGCount ? Success : Undecided;

    public override void GetValues(out float current, out float maximum)
    {
        current = Cleared;
        maximum = nKillGCount;
    }
}
