namespace Orvel;

/// <summary>Makes the music louder or softer.</summary>
public sealed class BLLInstruction_SetMusicVolume : BLLInstruction_Implement
{
    public override void DoStart() => AudioInterface.SetMusicVolume(Float(0));
}
