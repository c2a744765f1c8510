/*
 * Takes the battle's list for the summoner in parameter 0 and kills its entries with a death, not
 * a mere removal.
 */
namespace Orvel;

/// <summary>Kills the summons of a character.</summary>
public sealed class BLLInstruction_KillSummoned : BLLInstruction_Implement
{
    public override void DoStart()
    {
        if (Battle?.GetPlayerListBySummoner(Int(0)) is not { } called)
            return;

        for (int i = 0; i < called.Count; i++)
            Kill(called.At(i), false);
    }
}
