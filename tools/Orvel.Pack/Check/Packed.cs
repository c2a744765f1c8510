using System.IO.Compression;

namespace Orvel.Packing;

/// <summary>
/// The names of all that was packed, whether code made it or somebody drew, modelled or recorded it. They are looked up
/// where the game does it.
/// </summary>
sealed class Packed
{
    const string Models = PlayerResMgr.BUNDLE_DIR + "playermodel";
    const string NpcModels = PlayerResMgr.BUNDLE_DIR + "playernpc";
    const string Clips = PlayerResMgr.BUNDLE_DIR + PlayerAnmClipResMgr.CLIPS_BUNDLE_FILE_PREFIX;

    /// <summary>The digits of a clip's name that are its act group's.</summary>
    const int GroupDigits = 3;

    readonly HashSet<string> assets = [];

    /// <summary>All sprites, as "sheet/sprite".</summary>
    public HashSet<string> Sprites { get; } = [];

    /// <param name="place">A folder, or a bundle without its ending.</param>
    /// <param name="file">A file in it, which is known by its name up to the ending of its kind.</param>
    public void Add(string place, string file)
    {
        AssetKinds.Of(file, out string name);
        assets.Add($"{place}#{name}");
    }

    public void AddBundle(string place, string file)
    {
        using ZipArchive bundle = ZipFile.OpenRead(file);
        foreach (ZipArchiveEntry entry in bundle.Entries)
            Add(Path.ChangeExtension(place, null), entry.FullName);
    }

    bool Has(string place, string name) => assets.Contains($"{place}#{name}");

    public bool HasClip(string name) => name.Length > GroupDigits && Has(Clips + name[..GroupDigits], name);

    /// <summary>An NPC's model lies in the bundle of its group, or in one of its own.</summary>
    public bool HasModel(string name) => Has(Models + name, name) || (name != "" && Has(NpcModels + name[..^1], name));

    public bool HasStage(string name) => Has($"scene/{name}", name);

    public bool HasScenery(string stage) => Has($"scene/{stage}", $"{stage}_set");

    /// <param name="name">As events have it: "fight/gong".</param>
    public bool HasSound(string name) => Has($"audio/{name}", name[(name.LastIndexOf('/') + 1)..].ToLowerInvariant());

    public bool HasPicture(string name) => Has("Object/Texture", name);
}
