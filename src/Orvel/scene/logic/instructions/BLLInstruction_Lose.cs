/*
 * Fails the level only in a Battle_PVE; with another battle or none, nothing happens.
 */
namespace Orvel;

/// <summary>Loses the stage.</summary>
public sealed class BLLInstruction_Lose : BLLInstruction_Implement
{
    public override void DoStart() => (Battle as Battle_PVE)?.SetLevelFail();
}
