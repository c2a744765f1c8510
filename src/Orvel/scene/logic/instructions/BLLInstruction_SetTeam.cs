namespace Orvel;

/// <summary>Puts a character into another team, for good.</summary>
public sealed class BLLInstruction_SetTeam : BLLInstruction_Implement
{
    public override void DoStart() => Target()?.SetTeam(Int(1), false);
}
