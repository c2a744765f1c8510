namespace Orvel;

/// <summary>Plays music, or goes on with it.</summary>
public sealed class BLLInstruction_PlayMusic : BLLInstruction_Implement
{
    public override void DoStart()
    {
        AudioInterface.PlayMusic(Text(0), false);
        if (Text(1) != "")
            AudioInterface.SetMusicVolume(Float(1));
    }
}
