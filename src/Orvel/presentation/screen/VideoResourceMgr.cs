namespace Orvel;

/// <summary>Finds films; they are not cached.</summary>
public sealed class VideoResourceMgr : BundleAndResourceMgr
{
    public const string BUNDLE_PATH_PREFIX = "video/";

    static VideoResourceMgr? s_Instance;

    static VideoResourceMgr() => StaticState.Register(() => s_Instance = null);

    public static VideoResourceMgr Instance => s_Instance ??= new();

    /// <summary>
    /// The film from its bundle, which is named after the file without folder and ending, else the built-in one of that
    /// whole path; null when there is none.
    /// </summary>
    public VideoClip? GetVideo(string? sFile)
    {
        if (string.IsNullOrEmpty(sFile))
            return null;

        string name = Path.GetFileNameWithoutExtension(sFile);
        return FromBundle<VideoClip>($"{BUNDLE_PATH_PREFIX}video{name}.bytes", name) ?? _LoadInRes(sFile);
    }

    public static VideoClip? _LoadInRes(string path) => BuiltIn.Load<VideoClip>(path);
}
