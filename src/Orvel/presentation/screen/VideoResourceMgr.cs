namespace Orvel;

/// <summary>Finds films; nobody keeps them.</summary>
public sealed class VideoResourceMgr : BundleAndResourceMgr
{
    public const string BUNDLE_PATH_PREFIX = "video/";

    static VideoResourceMgr? s_Instance;

    static VideoResourceMgr() => StaticState.Register(() => s_Instance = null);

    public static VideoResourceMgr Instance => s_Instance ??= new();

    /// <summary>The bundle is named after the file alone; the built-in film after folder and ending too.</summary>
    public VideoClip? GetVideo(string? sFile)
    {
        if (string.IsNullOrEmpty(sFile))
            return null;

        string name = Path.GetFileNameWithoutExtension(sFile);
        return FromBundle<VideoClip>($"{BUNDLE_PATH_PREFIX}video{name}.bytes", name) ?? _LoadInRes(sFile);
    }

    public static VideoClip? _LoadInRes(string path) => BuiltIn.Load<VideoClip>(path);
}
