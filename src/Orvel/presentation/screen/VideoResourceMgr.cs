namespace Orvel;

/// <summary>Finds films; they are not cached.</summary>
public sealed class VideoResourceMgr : BundleAndResourceMgr
{
    public const string BUNDLE_PATH_PREFIX = "video/";

    static VideoResourceMgr? s_Instance;

    static VideoResourceMgr() => StaticState.Register(() => s_Instance = null);

    public static VideoResourceMgr Instance => s_Instance ??= new();

    /// <summary>
    /// The film from its bundle, else the built-in one; null when there is neither. The bundle is named after the file
    /// without folder and ending, the built-in film after the whole path.
    /// </summary>
    public VideoClip? GetVideo(string? sFile)
    {
        if (string.IsNullOrEmpty(sFile))
            return null;

        string name = Path.GetFileNameWithoutExtension(sFile);
        string bundle = $"{BUNDLE_PATH_PREFIX}video{name}.bytes".ToLowerInvariant();
        var builtIn = _LoadInRes(sFile);
        // Opening a bundle that is not there leaves an error in the log, and a built-in film needs none.
        if (builtIn != null && BundleUtils.LoadFileContent(bundle) == null)
            return builtIn;
        return FromBundle<VideoClip>(bundle, name) ?? builtIn;
    }

    public static VideoClip? _LoadInRes(string path) => ContentFiles.Load<VideoClip>(path);
}
