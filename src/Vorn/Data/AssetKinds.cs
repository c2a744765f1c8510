namespace Vorn;

/// <summary>All kinds of files that hold assets. Each area adds its own in a partial file beside its classes.</summary>
internal static partial class AssetKinds
{
    static readonly List<AssetKind> all = [];
    static readonly AssetKind text = new(
        "",
        [typeof(TextAsset)],
        true,
        (file, into) => into.Add(new TextAsset(file.Name, file.Bytes))
    );

    static AssetKinds()
    {
        Add<Node>(".node.json", file => new DataReader(file).ReadTree());
        Add<SceneAsset>(".scene.json", file => new DataReader(file).ReadScene());
        AddModels();
        AddAnimation();
        AddDrawing();
        AddSounds();
        AddVideos();
        AddFonts();
    }

    static partial void AddModels();

    static partial void AddAnimation();

    static partial void AddDrawing();

    static partial void AddSounds();

    static partial void AddVideos();

    static partial void AddFonts();

    internal static void Add<T>(string ending, Func<AssetFile, T?> read, bool anyThread = false)
        where T : EngineObject =>
        all.Add(
            new(
                ending,
                [typeof(T)],
                anyThread,
                (file, into) =>
                {
                    if (read(file) is { } made)
                        into.Add(made);
                }
            )
        );

    internal static void Add(AssetKind kind) => all.Add(kind);

    /// <summary>The kind of a file, and its asset's name. A file of no other kind is a text.</summary>
    internal static AssetKind Of(string path, out string name)
    {
        string file = path[(path.LastIndexOf('/') + 1)..];
        foreach (var kind in all)
        {
            if (!file.EndsWith(kind.Ending, StringComparison.OrdinalIgnoreCase))
                continue;

            name = file[..^kind.Ending.Length];
            return kind;
        }
        int dot = file.LastIndexOf('.');
        name = dot > 0 ? file[..dot] : file;
        return text;
    }
}
