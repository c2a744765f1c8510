namespace Orvel;

/// <summary>Runs the instructions of a trigger, whatever it waits for.</summary>
public sealed class BLLInstruction_TriggerExecute : BLLInstruction_Implement
{
    public override void DoStart() => BLLContainer.Cur?.TriggerChangeStatus(Text(0), (int)eBLLTriggerStatus.execute);
}
