using System.IO.Compression;

namespace Orvel.Packing;

/// <summary>
/// The names of what was packed, whether code made it or somebody drew, modelled or recorded it. Each thing is looked
/// up in the bundle or folder in which the game looks for it.
/// </summary>
sealed class Packed
{
    const string Models = PlayerResMgr.BUNDLE_DIR + "playermodel";
    const string NpcModels = PlayerResMgr.BUNDLE_DIR + "playernpc";
    const string Clips = PlayerResMgr.BUNDLE_DIR + PlayerAnmClipResMgr.CLIPS_BUNDLE_FILE_PREFIX;

    const string Weapons = PlayerResMgr.BUNDLE_DIR + "playerweapon";
    const string Parts = "parts";
    const string Animations = "animations";

    /// <summary>A clip's name begins with that of its act group, which has this many digits.</summary>
    const int GroupDigits = 3;

    readonly HashSet<string> assets = [];

    /// <summary>The clips of characters, by place and name.</summary>
    readonly Dictionary<string, Clip> clips = [];

    /// <summary>The paths of all nodes in the models of characters, by the models' places and names.</summary>
    readonly Dictionary<string, HashSet<string>> bones = [];

    /// <summary>All sprites, as "sheet/sprite".</summary>
    public HashSet<string> Sprites { get; } = [];

    /// <summary>
    /// The points of all models, at which effects and projectiles begin. The game gives every character a "Top", and
    /// does without a "RootEff".
    /// </summary>
    public HashSet<string> Points { get; } = ["Top", "RootEff"];

    /// <param name="place">A folder, or a bundle without its ending.</param>
    /// <param name="file">A file in it. Only its name up to the first dot counts.</param>
    public void Add(string place, string file) => assets.Add(Key(place, NameOf(file)));

    static string NameOf(string file) => Path.GetFileName(file).Split('.')[0];

    static string Key(string place, string name) => $"{place}#{name}";

    public void AddBundle(string place, string file)
    {
        foreach (string name in NamesIn(file))
            Add(Path.ChangeExtension(place, null), name);
    }

    static string[] NamesIn(string file)
    {
        using ZipArchive bundle = ZipFile.OpenRead(file);
        return [.. bundle.Entries.Select(entry => NameOf(entry.FullName))];
    }

    /// <summary>
    /// Adds the clips and bones of characters. The bundle itself is not kept, since it holds all their pictures.
    /// </summary>
    /// <param name="place">The bundle's place, without the ending.</param>
    /// <param name="file">The bundle's file.</param>
    /// <param name="bundle">The same bundle, opened.</param>
    public void AddCharacters(string place, string file, Bundle bundle)
    {
        foreach (string name in NamesIn(file))
        {
            if (bundle.Load<Clip>(name) is { } clip)
                clips[Key(place, name)] = clip;
            if (bundle.Load<Node>(name) is { } model)
                AddPaths(model, "", bones[Key(place, name)] = [""]);
        }
    }

    static void AddPaths(Node node, string path, HashSet<string> paths)
    {
        for (int i = 0; i < node.ChildCount; i++)
        {
            Node child = node.Child(i);
            paths.Add(path + child.Name);
            AddPaths(child, $"{path}{child.Name}/", paths);
        }
    }

    /// <param name="model">The model. Each of its points has a name of its own, or that of its bone.</param>
    public void AddPoints(Node model)
    {
        var points = new List<ModelTagPoint>();
        model.AllBelow(points, true);
        Points.UnionWith(points.Select(at => at.sName != "" ? at.sName : at.Node.Name.Replace("Bip01 ", "")));
    }

    /// <summary>Adds the nodes of a stage, and the states and clips that these can play.</summary>
    /// <param name="place">Its bundle, without the ending.</param>
    /// <param name="part">Its tree, or a part of that.</param>
    public void AddParts(string place, Node part)
    {
        assets.Add($"{place}/{Parts}#{part.Name}");
        for (int i = 0; i < part.Get<Animator>()?.States?.Count; i++)
            assets.Add($"{place}/{Animations}#{part.Get<Animator>()!.States!.At(i).Name}");
        foreach (Clip clip in part.Get<ClipPlayer>()?.Clips ?? [])
            assets.Add($"{place}/{Animations}#{clip.Name}");
        for (int i = 0; i < part.ChildCount; i++)
            AddParts(place, part.Child(i));
    }

    bool Has(string place, string name) => assets.Contains(Key(place, name));

    public bool HasClip(string name) => name.Length > GroupDigits && Has(Clips + name[..GroupDigits], name);

    /// <summary>An NPC's model lies in the bundle of its group, or in one of its own.</summary>
    public bool HasModel(string name) => Has(Models + name, name) || (name != "" && Has(NpcModels + name[..^1], name));

    /// <summary>The clip of that name; null if there is none, or if its file is broken.</summary>
    public Clip? Clip(string name) =>
        HasClip(name) ? clips.GetValueOrDefault(Key(Clips + name[..GroupDigits], name)) : null;

    /// <summary>
    /// The paths of all nodes in that model; null if there is no such model, or if its file is broken.
    /// </summary>
    public IReadOnlySet<string>? Bones(string model) =>
        !HasModel(model)
            ? null
            : bones.GetValueOrDefault(Key(Models + model, model))
                ?? bones.GetValueOrDefault(Key(NpcModels + model[..^1], model));

    public bool HasStage(string name) => Has($"scene/{name}", name);

    public bool HasScenery(string stage) => Has($"scene/{stage}", $"{stage}_set");

    public bool HasPart(string stage, string node) => Has($"scene/{stage}/{Parts}", node);

    /// <summary>Whether any part of the stage has that state or clip.</summary>
    public bool HasAnimation(string stage, string name) => Has($"scene/{stage}/{Animations}", name);

    public bool HasWeapon(string model) => Has(Weapons + model, "wp" + model);

    public bool HasSong(string name) => Has($"music/music{name}", name);

    /// <param name="name">As events have it: "fight/gong".</param>
    public bool HasSound(string name) => Has($"audio/{name}", name[(name.LastIndexOf('/') + 1)..].ToLowerInvariant());

    public bool HasPicture(string name) => Has("Object/Texture", name);
}
