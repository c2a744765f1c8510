namespace Orvel;

/// <summary>Plays music. A piece that is playing already goes on.</summary>
public sealed class BLLInstruction_PlayMusic : BLLInstruction_Implement
{
    public override void DoStart()
    {
        AudioInterface.PlayMusic(Text(0), false);
        if (Text(1) != "")
            AudioInterface.SetMusicVolume(Float(1));
    }
}
