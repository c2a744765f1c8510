namespace Orvel;

// Music: one piece at a time, in a loop.
public partial class GameAudioPlayer
{
    /// <summary>
    /// The piece that was asked for last, also while music is off. Null if there was none, or if it has been stopped.
    /// </summary>
    internal string? MusicAsked { get; private set; }

    bool HasMusic => Music.IsAlive() && Music.Clip.IsAlive();

    /// <summary>
    /// Plays a piece in a loop. If it is already the current piece, even a stopped one, it starts again only if
    /// <paramref name="bForceRestart"/> is set.
    /// </summary>
    public void PlayMusic(string sFile, bool bForceRestart)
    {
        MusicAsked = sFile;
        if (!Music.IsAlive())
            return;

        Music.AutoPlay = true; // plays again by itself when music is switched on
        if (!ClientSettings.bMusicOn || (!bForceRestart && GetCurMusicName() == sFile))
            return;

        Music.Halt();
        Music.Clip = AudioResourceMgr.Instance.GetMusic(sFile);
        Music.Loop = true;
        Music.Play();
    }

    /// <summary>Stops the music. Switching music off and on does not start it again.</summary>
    public void StopMusic()
    {
        MusicAsked = null;
        if (!Music.IsAlive())
            return;

        Music.Halt();
        Music.AutoPlay = false;
    }

    public string GetCurMusicName() => HasMusic ? Music!.Clip!.Name : "";

    public bool IsPlayingMusic() => Music.IsAlive() && Music.IsPlaying;

    public void SetMusicTime(float fSec)
    {
        if (HasMusic)
            Music!.Position = fSec;
    }

    public float GetMusicVolume() => HasMusic ? fVolumeMusic.fCur : 0;

    /// <summary>
    /// Sets the volume of the music. Has no effect if music is switched on but there is no current piece.
    /// </summary>
    public void SetMusicVolume(float fVol)
    {
        if (!Music.IsAlive() || (!HasMusic && ClientSettings.bMusicOn))
            return;

        fVolumeMusic.StartFresh(fVol);
        Music.Volume = fVol;
    }

    public void MusicVolumeFade(float fVolDest, float fTime) => fVolumeMusic.StartByTime(fVolDest, fTime);
}
