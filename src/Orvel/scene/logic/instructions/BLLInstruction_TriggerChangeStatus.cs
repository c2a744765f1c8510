namespace Orvel;

/// <summary>Ends what a trigger does and gives it another state.</summary>
public sealed class BLLInstruction_TriggerChangeStatus : BLLInstruction_Implement
{
    public override void DoStart() => BLLContainer.Cur?.TriggerChangeStatus(Text(0), Int(1));
}
