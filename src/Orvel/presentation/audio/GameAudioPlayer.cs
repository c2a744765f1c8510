namespace Orvel;

/// <summary>Plays sounds, speech and music, each through its own sources. It stays when the scene changes.</summary>
public sealed partial class GameAudioPlayer : Component
{
    public const int PUB_AUDIOSRC_COUNT = 12;
    const float Silent = 0.01f;

    /// <summary>A sound source, and the state of the sound that it plays.</summary>
    [Record]
    public sealed class AudioSrcAndParams
    {
        public SoundSource? aud;
        public int nPrior;

        /// <summary>
        /// The file of the last sound that the source played. If a clip was given instead of a file, the clip's name.
        /// </summary>
        [NotData]
        public string sResCached = "";

        /// <summary>
        /// The <see cref="GameAudioProcStartParams.nEventSessionID"/> of the last audio event that used the source.
        /// </summary>
        [NotData]
        public int nEventSessionID;

        /// <summary>
        /// The sound's volume without the factors for distance, for the limit on all sounds, and for fading out.
        /// </summary>
        [NotData]
        public float fStartVolume = 1;

        [NotData]
        public float fVolumeByDist = 1;

        /// <summary>Factor on the volume, by which an interrupted sound fades out.</summary>
        public readonly LinearFloat fVolumeInterrupt = new() { fCur = 1 };

        internal bool IsPlaying => aud.IsAlive() && aud.IsPlaying;
    }

    public static GameAudioPlayer? sCurrent;

    /// <summary>
    /// The sources for sound effects; <see cref="GetAudioSrc4Play"/> picks one of them for each sound.
    /// </summary>
    public AudioSrcAndParams[] arAudioSrcPub = [];

    /// <summary>
    /// For sounds of the interface. The client itself plays nothing through it; <see cref="GameAudioSettings"/> only
    /// sets its volume.
    /// </summary>
    public SoundSource? AudioUI;
    public SoundSource? Music;
    public SoundSource? MusicFade;
    public AudioSrcAndParams? Speech;
    public readonly LinearFloat fVolumeMusic = new();

    /// <summary>Where the battle is heard from.</summary>
    public SoundListener? mAudListener { get; private set; }

    static GameAudioPlayer() => StaticState.Register(() => sCurrent = null);

    public static GameAudioPlayer? GetCurrent() => sCurrent.IsAlive() ? sCurrent : null;

    protected override void OnCreated()
    {
        if (sCurrent.IsAlive())
            return;

        sCurrent = this;
        Node.Persist();
        if (arAudioSrcPub.Length == 0)
        {
            arAudioSrcPub = new AudioSrcAndParams[PUB_AUDIOSRC_COUNT];
            for (int i = 0; i < arAudioSrcPub.Length; i++)
                arAudioSrcPub[i] = new() { aud = Node.Add<SoundSource>(), nPrior = -1 };
        }
        AudioUI ??= Node.Add<SoundSource>();
        fVolumeMusic.StartFresh(1);
        if (Music == null)
        {
            Music = Node.Add<SoundSource>();
            Music.Loop = true;
        }
        MusicFade ??= Node.Add<SoundSource>();
        Speech ??= new();
        Speech.aud ??= Node.Add<SoundSource>();
        mAudListener = Node.Below<SoundListener>();
    }

    protected override void OnRemoved()
    {
        if (sCurrent == this)
            sCurrent = null;
    }

    protected override void OnStep()
    {
        float dt = Clock.Delta;
        float sum = 0;
        foreach (var source in arAudioSrcPub)
            if (StillHeard(source, dt))
                sum += source.fStartVolume * source.fVolumeByDist;
        float limit = ClientSettings.fSoundFXChannelTotalVolumeLimit;
        float share = sum > limit ? limit / sum : 1;
        foreach (var source in arAudioSrcPub)
            if (source.IsPlaying)
                source.aud!.Volume = source.fStartVolume * source.fVolumeByDist * share * source.fVolumeInterrupt.fCur;

        if (Speech != null && StillHeard(Speech, dt))
            Speech.aud!.Volume = Speech.fStartVolume * Speech.fVolumeInterrupt.fCur;
        if (!Music.IsAlive())
            return;

        fVolumeMusic.DoUpdate(dt);
        Music.Volume = fVolumeMusic.fCur;
    }

    /// <summary>
    /// Continues the fade of an interrupted sound, and stops it once it is silent. Returns whether it still plays.
    /// </summary>
    static bool StillHeard(AudioSrcAndParams source, float dt)
    {
        if (!source.IsPlaying)
            return false;

        source.fVolumeInterrupt.DoUpdate(dt);
        if (source.fVolumeInterrupt.fCur > Silent)
            return true;

        source.aud!.Halt();
        return false;
    }

    /// <summary>
    /// Picks the source for a new sound: a free one, or else one that plays the same file. Otherwise picks the one that
    /// has played longest, except the first source and those with priority. Null if none of these has played longer
    /// than the first source.
    /// </summary>
    public AudioSrcAndParams? GetAudioSrc4Play(string sFile)
    {
        foreach (var source in arAudioSrcPub)
            if (!source.IsPlaying)
                return source;
        foreach (var source in arAudioSrcPub)
            if (source.sResCached == sFile)
                return source;
        if (arAudioSrcPub.Length == 0)
            return null;

        AudioSrcAndParams? oldest = null;
        float longest = arAudioSrcPub[0].aud!.Position;
        for (int i = 1; i < arAudioSrcPub.Length; i++)
        {
            var source = arAudioSrcPub[i];
            if (source.nPrior > 0 || source.aud!.Position <= longest)
                continue;

            oldest = source;
            longest = source.aud.Position;
        }
        return oldest;
    }

    float _PositionToDistanceFade(Vector3 at)
    {
        if (!mAudListener.IsAlive())
            return 0;

        float beyond = Vector3.Distance(at, mAudListener.Node.Position) - ClientSettings.fSoundDistanceFallOffStart;
        if (beyond <= 0)
            return 1;

        float end = ClientSettings.fSoundDistanceFallOffEnd;
        return beyond >= end ? 0 : 1 - beyond / end;
    }
}
