namespace Orvel;

/// <summary>Has a character begin an act.</summary>
public sealed class BLLInstruction_PlayerAct : BLLInstruction_Implement
{
    public override void DoStart() => Target()?.SetAction(Int(1), Int(2));
}
