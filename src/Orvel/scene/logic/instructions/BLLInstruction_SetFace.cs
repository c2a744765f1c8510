/*
 * Sets the target's face from parameter 1, and does nothing without a target.
 */
namespace Orvel;

/// <summary>Turns a character.</summary>
public sealed class BLLInstruction_SetFace : BLLInstruction_Implement
{
    public override void DoStart() => Target()?.SetFace(Float(1));
}
