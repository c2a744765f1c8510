namespace Orvel;

/// <summary>Loads sounds and music from their bundles, or else from the <see cref="ContentFiles"/>.</summary>
public sealed class AudioResourceMgr : BundleAndResourceMgr
{
    public const string AUDIO_BUNDLE_PATH_PREFIX = "audio/";
    public const string MUSIC_BUNDLE_PATH_PREFIX = "music/";

    static AudioResourceMgr? s_Instance;

    static AudioResourceMgr() => StaticState.Register(() => s_Instance = null);

    public static AudioResourceMgr Instance => s_Instance ??= new();

    /// <summary>The sound of that name, cached; null when there is none.</summary>
    public SoundClip? GetAudio(string? sFilePath)
    {
        bool isLate = !CheckResInCache(sFilePath) && IsInBattle;
        var clip = GetRes<SoundClip>(sFilePath);
        // No warning for a missing sound: it is looked for again at each use, and was logged the first time.
        if (isLate && clip != null)
            LogMgr.LogWarning(LogMgr.LOG_DEBUG, $"Loading audio in PVE:{sFilePath}");
        return clip;
    }

    /// <summary>Loads a sound in advance, so that reading it does not hold up a battle.</summary>
    internal void Preload(string sFilePath) => GetRes<SoundClip>(sFilePath);

    protected override EngineObject? _LoadRes(string sFile)
    {
        int slash = sFile.LastIndexOf('/');
        string name = slash > 0 ? sFile[(slash + 1)..] : sFile;
        return FromBundle<SoundClip>($"{AUDIO_BUNDLE_PATH_PREFIX}{sFile}.bytes", name.ToLowerInvariant())
            ?? _LoadAudioInRes("Audio/" + sFile);
    }

    /// <summary>The music of that name, or null. Not cached here, since music is long.</summary>
    public SoundClip? GetMusic(string? sFile)
    {
        if (string.IsNullOrEmpty(sFile))
            return null;

        // Not a warning, since music is not loaded in advance.
        if (IsInBattle)
            LogMgr.Log(LogMgr.LOG_DEBUG, $"Loading music in PVE:{sFile}");
        return FromBundle<SoundClip>($"{MUSIC_BUNDLE_PATH_PREFIX}music{sFile}.bytes", sFile)
            ?? _LoadAudioInRes("Music/" + sFile);
    }

    public static SoundClip? _LoadAudioInRes(string path) => ContentFiles.Load<SoundClip>(path);

    static bool IsInBattle => Scenes.ActiveName == "PVE";
}
