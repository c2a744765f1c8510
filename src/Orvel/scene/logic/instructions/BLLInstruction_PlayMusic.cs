namespace Orvel;

/// <summary>Plays music. The current piece is not started again.</summary>
public sealed class BLLInstruction_PlayMusic : BLLInstruction_Implement
{
    public override void DoStart()
    {
        AudioInterface.PlayMusic(Text(0), false);
        if (Text(1) != "")
            AudioInterface.SetMusicVolume(Float(1));
    }
}
