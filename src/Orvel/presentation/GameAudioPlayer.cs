namespace Orvel;

public partial class GameAudioPlayer : Component
{
    public static GameAudioPlayer? sCurrent;
    public SoundSource? AudioUI;
    public SoundSource? Music;
    public SoundSource? MusicFade;
    public LinearFloat? fVolumeMusic;
    public SoundSource? aud;
    public int nPrior;
    public string sResCached = "";
    public int nEventSessionID;
    public float fStartVolume = 1f;
    public float fVolumeByDist = 1f;
    public LinearFloat? fVolumeInterrupt;

    /// <summary>Plays a file without an event; without a source it takes a free one.</summary>
    public void PlaySound(string sFile, float fVolume, float pitch, SoundSource? asrc) { }
}
