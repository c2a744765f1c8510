namespace Orvel;

/// <summary>Has all characters stand still, or lets them go on.</summary>
public sealed class BLLInstruction_HoldLogic : BLLInstruction_Implement
{
    public override void DoStart() => Battle?.SetHoldLogicForPlayers(Flag(0), Text(1));
}
