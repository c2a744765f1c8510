namespace Orvel;

// Starting and cutting sounds and speech.
public partial class GameAudioPlayer
{
    /// <summary>Plays the file of an audio event's part. The length is 0 when nothing began to sound.</summary>
    public void PlayByEventProcConf(GameAudioProcBase aproc, out float fAudLen)
    {
        fAudLen = 0;
        var conf = aproc.mConf;
        var start = aproc.mStartParams;
        if (!ClientSettings.bSoundEffOn || AudioResourceMgr.Instance.GetAudio(conf.sRes) is not { } clip)
            return;

        // Both are picked even if no source is free: the AI uses the same random numbers, and which ones it gets must
        // not depend on the sources.
        float volume = conf.mParams.rVolume.RandValue();
        float pitch = conf.mParams.rPitch.RandValue();
        if (GetAudioSrc4Play(conf.sRes) is not { } source)
            return;

        fAudLen = clip.Length;
        source.fVolumeByDist = start.bDistanceFade ? _PositionToDistanceFade(start.vEmitPos) : 1;
        Start(source, clip, conf.sRes, volume * start.fStr, pitch);
        source.nPrior = conf.mParams.prior;
        source.nEventSessionID = start.nEventSessionID;
    }

    /// <summary>
    /// Plays a file without an audio event. If <paramref name="asrc"/> is null, a source is chosen.
    /// <paramref name="pitch"/> has no effect.
    /// </summary>
    public void PlaySound(string sFile, float fVolume, float pitch, AudioSrcAndParams? asrc)
    {
        if (!ClientSettings.bSoundEffOn || AudioResourceMgr.Instance.GetAudio(sFile) is not { } clip)
            return;
        if ((asrc ?? GetAudioSrc4Play(sFile)) is not { } source)
            return;

        source.fVolumeByDist = 1;
        Start(source, clip, sFile, fVolume, 1);
        source.nPrior = 0;
    }

    public void PlayAudioClipDirect(SoundClip? ac, float fVolume, float pitch, AudioSrcAndParams? asrc)
    {
        if (!ClientSettings.bSoundEffOn || !ac.IsAlive())
            return;
        if ((asrc ?? GetAudioSrc4Play(ac.Name)) is not { aud: { } aud } source)
            return;

        source.fVolumeByDist = 1;
        Start(source, ac, ac.Name, fVolume, aud.Pitch);
        source.nPrior = 0;
    }

    static void Start(AudioSrcAndParams source, SoundClip clip, string name, float volume, float pitch)
    {
        if (!source.aud.IsAlive())
            return;

        source.fStartVolume = ClientSettings.fSoundFXVolume * volume;
        source.fVolumeInterrupt.StartFresh(1);
        source.sResCached = name;
        source.aud.Clip = clip;
        source.aud.Volume = source.fStartVolume * source.fVolumeByDist;
        source.aud.Pitch = pitch;
        source.aud.Play();
    }

    /// <summary>
    /// Sets the volume of a part's sounds by their new distance from the listener, if they fade with distance.
    /// </summary>
    public void MoveAudSrc(GameAudioProcBase aproc, Vector3 pos)
    {
        if (!aproc.mStartParams.bDistanceFade)
            return;

        foreach (var source in arAudioSrcPub)
            if (source.nEventSessionID == aproc.mStartParams.nEventSessionID && source.IsPlaying)
                source.fVolumeByDist = _PositionToDistanceFade(pos);
    }

    public void InterruptBySessionID(int id, bool bImmediate)
    {
        foreach (var source in arAudioSrcPub)
        {
            if (source.nEventSessionID != id || !source.IsPlaying)
                continue;

            if (bImmediate)
                source.aud!.Halt();
            else
                FadeOut(source);
        }
    }

    public void InterruptByAudioFile(string file)
    {
        foreach (var source in arAudioSrcPub)
            if (source.sResCached == file)
                FadeOut(source);
    }

    static void FadeOut(AudioSrcAndParams source) =>
        source.fVolumeInterrupt.StartByTime(0, ClientSettings.fSoundFXInterruptFadeTime);

    /// <summary>
    /// Plays speech, which replaces the current speech. With the parameter "NoInterupt=1", the current speech goes on
    /// instead.
    /// </summary>
    public void PlaySpeech(string sFile, float fVolume, object? ofps)
    {
        if (Speech == null || (Speech.IsPlaying && FunctionParamSet.AutoConvertFrom(ofps)?.SafeI("NoInterupt", 0) == 1))
            return;

        PlaySound(sFile, fVolume, 1, Speech);
    }

    public void InterruptSpeech()
    {
        if (Speech is { IsPlaying: true })
            FadeOut(Speech);
    }
}
