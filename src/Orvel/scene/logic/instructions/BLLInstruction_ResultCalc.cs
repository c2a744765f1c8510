/*
 * Passes the level only in a Battle_PVE; with another battle or none, nothing happens.
 */
namespace Orvel;

/// <summary>Wins the stage.</summary>
public sealed class BLLInstruction_ResultCalc : BLLInstruction_Implement
{
    public override void DoStart() => (Battle as Battle_PVE)?.TriggerLevelPass();
}
