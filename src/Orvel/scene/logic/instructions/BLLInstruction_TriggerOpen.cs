namespace Orvel;

/// <summary>Lets a trigger wait for its condition.</summary>
public sealed class BLLInstruction_TriggerOpen : BLLInstruction_Implement
{
    public override void DoStart() => BLLContainer.Cur?.EnableTrigger(Text(0));
}
