/*
 * Keeps checkers in an array indexed by their nConditionType, so adding one replaces whichever
 * checker held that slot.
 */
namespace Orvel;

/// <summary>The goals and limits of a battle, one of each kind.</summary>
public sealed class BattleConditionCheckerList
{
    public readonly BattleConditionCheckerBase?[] arChecker = new BattleConditionCheckerBase?[4];

    public void AddChecker(BattleConditionCheckerBase checker) => arChecker[checker.nConditionType] = checker;

    public void RemoveChecker(int slot)
    {
        // Cast to uint, a negative slot becomes huge, so one comparison rejects both ends.
        if ((uint)slot < (uint)arChecker.Length)
            arChecker[slot] = null;
    }

    public void Clear() => Array.Clear(arChecker);

    public BattleConditionCheckerBase? GetChecker(int slot) =>
        (uint)slot < (uint)arChecker.Length ? arChecker[slot] : null;
}
