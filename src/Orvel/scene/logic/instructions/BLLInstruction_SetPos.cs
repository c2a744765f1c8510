namespace Orvel;

/// <summary>Puts a character somewhere.</summary>
public sealed class BLLInstruction_SetPos : BLLInstruction_Implement
{
    public override void DoStart() => Target()?.SetPos(Place(1));
}
