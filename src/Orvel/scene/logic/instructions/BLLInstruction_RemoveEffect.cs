namespace Orvel;

/// <summary>Ends all effects in the stage that have a certain name.</summary>
public sealed class BLLInstruction_RemoveEffect : BLLInstruction_Implement
{
    public override void DoStart() => Battle?.RemovePubEffect(Text(0));
}
