namespace Orvel;

/// <summary>Plays a piece of music, unless it is already the current one.</summary>
public sealed class BLLInstruction_PlayMusic : BLLInstruction_Implement
{
    public override void DoStart()
    {
        AudioInterface.PlayMusic(Text(0), false);
        if (Text(1) != "")
            AudioInterface.SetMusicVolume(Float(1));
    }
}
