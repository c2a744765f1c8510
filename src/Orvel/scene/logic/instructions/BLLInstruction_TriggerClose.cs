/*
 * Has the current container disable the trigger named in parameter 0; without a container nothing
 * happens.
 */
namespace Orvel;

/// <summary>Switches a trigger off.</summary>
public sealed class BLLInstruction_TriggerClose : BLLInstruction_Implement
{
    public override void DoStart() => BLLContainer.Cur?.DisableTrigger(Text(0), Flag(1));
}
