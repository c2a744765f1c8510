namespace Orvel;

/// <summary>Starts or ends a hold of the battle.</summary>
public sealed class BLLInstruction_HoldLogic : BLLInstruction_Implement
{
    public override void DoStart() => Battle?.SetHoldLogicForPlayers(Flag(0), Text(1));
}
