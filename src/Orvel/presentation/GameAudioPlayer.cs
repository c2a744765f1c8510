/*
 * Keeps one current audio player: the first instance created takes the static slot and persists
 * its node, and later ones leave it alone while it lives. Callers reach it through GetCurrent and
 * must be ready for null.
 */
namespace Orvel;

public partial class GameAudioPlayer : Component
{
    /// <summary>
    /// Hands over a callback that empties the slot, so a reset of static state does not leave an
    /// old player behind.
    /// </summary>
    static GameAudioPlayer() => StaticState.Register(() => sCurrent = null);

    /// <summary>
    /// The slot can still refer to a destroyed player, so the liveness test turns that into null.
    /// </summary>
    public static GameAudioPlayer? GetCurrent() => sCurrent.IsAlive() ? sCurrent : null;

    public SoundListener? mAudListener { get; private set; }

    protected override void OnCreated()
    {
        // A second player returns here, so it neither replaces the current one nor persists its
        // own node.
        if (sCurrent.IsAlive()) return;
        sCurrent = this;
        Node.Persist();
    }

    public void PlaySpeech(string sFile, float fVolume, object? ofps) { }
    public void InterruptSpeech() { }
    public void PlayMusic(string sFile, bool bForceRestart) { }
    public void StopMusic() { }
    public void SetMusicVolume(float fVol) { }
    public string GetCurMusicName() => "";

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
