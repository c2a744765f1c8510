/*
 * Holds a budget for a count, 10 unless changed.
 */
namespace Orvel;

public partial class EffectPool
{
    public int CountBudget = 10;
}
