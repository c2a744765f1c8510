namespace Orvel;

/// <summary>Ends the effects of a name in the stage.</summary>
public sealed class BLLInstruction_RemoveEffect : BLLInstruction_Implement
{
    public override void DoStart() => Battle?.RemovePubEffect(Text(0));
}
