namespace Orvel;

/// <summary>The animation clips of characters, in bundles by the first three letters of their names.</summary>
public sealed class PlayerAnmClipResMgr : BundleAndResourceMgr
{
    public const string BUNDLE_DIR = "player/", CLIPS_BUNDLE_FILE_PREFIX = "playerclips";
    /// <summary>Nothing is read from there.</summary>
    public const string RAW_RES_DIR = "ResourcesUpdate/PlayerUpdate/RoleClips/";

    public PlayerAnmClipResMgr() => sBundleDir = BUNDLE_DIR;

    public Clip? GetAnmClip(string? name) => null;
}
