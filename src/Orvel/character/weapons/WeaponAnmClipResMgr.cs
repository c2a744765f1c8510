/*
 * Finds a weapon's clip from its name alone. _LoadRes cuts the group letters out of the name,
 * opens the bundle named after them and loads the clip from it by its full name.
 */
namespace Orvel;

/// <summary>The clips of weapons; letters four to six of a clip's name say which bundle holds it.</summary>
public sealed class WeaponAnmClipResMgr : BundleAndResourceMgr
{
    public const string RAW_RES_DIR = "ResourcesUpdate/PlayerUpdate/WeaponClips/";
    public const string BUNDLE_DIR = "player/";
    public const string BUNDLE_FILE_PREFIX = "playerweaponclips";
    const int GroupAt = 3;
    const int GroupLetters = 3;

    public WeaponAnmClipResMgr() => sBundleDir = BUNDLE_DIR;

    public Clip? GetAnmClip(string? name) => GetRes<Clip>(name);

    protected override EngineObject? _LoadRes(string name)
    {
        // The slice below needs 3 + 3 = 6 characters; a shorter name would make AsSpan throw.
        if (name.Length < GroupAt + GroupLetters)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"Weapon clip {name}: its name is too short to tell the bundle");
            return null;
        }
        // For example, "abc123_idle" gives "123" and so the file "playerweaponclips123.bytes".
        string file = $"{BUNDLE_FILE_PREFIX}{name.AsSpan(GroupAt, GroupLetters)}.bytes";
        if (_GetAssetBundle(file)?.bundle is not { } bundle)
            return null;

        var clip = bundle.Load<Clip>(name);
        if (clip == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "bundle cant be opened B:" + name, true);
        return clip;
    }
}
