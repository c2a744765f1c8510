namespace Orvel;

/// <summary>The animation clips of characters, in bundles by the first three letters of their names.</summary>
public sealed class PlayerAnmClipResMgr : BundleAndResourceMgr
{
    public const string BUNDLE_DIR = "player/";
    public const string CLIPS_BUNDLE_FILE_PREFIX = "playerclips";

    /// <summary>Nothing reads this folder.</summary>
    public const string RAW_RES_DIR = "ResourcesUpdate/PlayerUpdate/RoleClips/";

    const int GroupLetters = 3;

    public PlayerAnmClipResMgr() => sBundleDir = BUNDLE_DIR;

    public Clip? GetAnmClip(string? name) => GetRes<Clip>(name);

    /// <summary>
    /// The first three letters of a clip's name say which bundle holds it; a shorter name has no clip.
    /// </summary>
    protected override EngineObject? _LoadRes(string name)
    {
        if (name.Length < GroupLetters)
        {
            LogMgr.LogOnce(
                LogMgr.LOG_DEVELOPER,
                $"clip \"{name}\": a name begins with the three digits of its act group"
            );
            return null;
        }
        if (_GetAssetBundle(_BundlePathByRes(name)) is not { } held)
            return null;

        var clip = held.bundle.Load<Clip>(name);
        if (clip == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"bundle cant be opened B:{name}");
        return clip;
    }

    static string _BundlePathByRes(string name) => $"{CLIPS_BUNDLE_FILE_PREFIX}{name.AsSpan(0, GroupLetters)}.bytes";
}
