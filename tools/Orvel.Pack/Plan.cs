using System.IO.Compression;
using System.Text;
using System.Text.Json;
using Google.Protobuf;

namespace Orvel.Packing;

/// <summary>Says which source becomes which file of the content.</summary>
sealed class Plan(string source, Problems problems, bool draft = false)
{
    /// <summary>Where the client looks for bundles, on every system.</summary>
    public const string Bundles = "Bundles/android/";

    const string ClipBundle = PlayerAnmClipResMgr.CLIPS_BUNDLE_FILE_PREFIX;
    const string CurveBundle = "playeranm";

    readonly List<PackJob> jobs = [];

    public List<PackJob> Jobs()
    {
        BuiltIns();
        Configuration();
        Trees("ui");
        Effects();
        SoundsAndFilms();
        Characters();
        Stages();
        BaseBundles();
        Atlases();

        // A source, such as a recording, replaces what code would make for the same target.
        var given = jobs.Where(job => job.Sources.Length > 0).Select(job => job.Target).ToHashSet();
        jobs.RemoveAll(job => job.Sources.Length == 0 && given.Contains(job.Target));
        return jobs;
    }

    /// <summary>Adds files that lie outside of bundles and are found by their paths.</summary>
    void BuiltIns()
    {
        Copy("shader", "shader");
        Copy("prefab", "Prefab");
        Copy("object", "Object");
        Copy("scene", "Scene");
        Copy("material", "Material");
        Copy("target", "Target");
        Made("Scenery/set.mat.json", () => Encoding.UTF8.GetBytes(Stage.Material));
        Made("Scenery/loginkiln.glb", LoginKiln.Stage.ToGlb);
        foreach (var (name, make) in BuiltInShapes.All.Concat(NightFair.Shapes).Concat(StageThings.Shapes))
            Made($"Shape/{name}.glb", () => BuiltInShapes.ToGlb(name, make));
        Made("Shape/pane.glb", Pane.ToGlb);
        foreach (var (name, top, bottom, line) in Digits.Sheets)
            Picture($"Object/Texture/{name}", () => Digits.Sheet(top, bottom, line));
        foreach (var (name, make) in Posters.All.Concat(Portraits.All).Concat(FairPictures.All))
            Picture($"Object/Texture/{name}", make);
        foreach (var (name, make) in EffectPictures.All.Concat(CutIns.All).Append(("title", Title.Make)))
            Picture($"Picture/{name}", () => make().ToTexture().ToPng());
    }

    void Configuration()
    {
        Texts("text", "conf/text");
        Texts("table", "conf/table");
        Texts("act", "conf/act");
        Texts("audio/events", "conf/audio");
        Texts("aibt", "aibt");
        Scripts();
        Languages();
        ServerTables();
    }

    /// <summary>A sound's bundle lies where its event says; music bundles are called after their song.</summary>
    void SoundsAndFilms()
    {
        Recordings("audio", "audio/");
        Recordings("music", "music/music");
        foreach (var (name, make) in Noises.All)
            Sound($"audio/{name}", Path.GetFileName(name), make);
        foreach (var (name, make) in Songs.All)
            Sound($"music/music{name}", name, make);
        Film("lanterns", LanternFilm.Make);
    }

    void Recordings(string folder, string to)
    {
        foreach (string file in Files(folder))
            if (Path.GetExtension(file) is ".ogg" or ".wav")
            {
                string place = Path.ChangeExtension(Places.Of(file, Path.Combine(source, folder)), "bytes");
                Add(Bundles + to + place, [file], () => Alone(Path.GetFileName(file), SourceFile.Bytes(file)));
            }
    }

    /// <summary>
    /// The client keeps these two bundles open for the whole run. They are empty, as our stages and fighters share
    /// nothing.
    /// </summary>
    void BaseBundles()
    {
        Made(BundleOf("scene", "mapbase"), new BundleWriter().ToBytes);
        Made(BundleOf("player", "playerbase"), new BundleWriter().ToBytes);
    }

    void Atlases()
    {
        Trees("atlas");
        Atlas("Theme", Theme.Make);
        Atlas("Battle", Icons.Battle);
        Atlas("RolePub", Icons.Attributes);
        Atlas("Item", Icons.Items);
        Atlas("Digits", Digits.Combo);
    }

    void Stages()
    {
        var made = new Dictionary<string, Func<BundleWriter>>();
        foreach (Stage stage in Gallery.Stages)
            made[stage.Name] = () => stage.AddTo(new BundleWriter().Add("set.mat.json", Stage.Material));
        Filled("stage", "scene", made);
    }

    void Characters()
    {
        var made = new Dictionary<string, Func<BundleWriter>>();
        foreach (var models in Gallery.Fighters.GroupBy(BundleOf))
            made[models.Key] = () => ModelBundle(models);
        foreach (ClipGroup group in Gallery.Clips)
        {
            made[ClipBundle + group.Name] = group.ToClips;
            made[CurveBundle + group.Name] = group.ToCurves;
        }

        // The game asks every act group for curves.
        foreach (string group in Files("act").Select(file => Path.GetFileNameWithoutExtension(file)))
            made.TryAdd(CurveBundle + group, () => ClipGroup.Curves(group, []));
        Filled("player", "player", made);
    }

    /// <summary>
    /// A bundle for each folder except "part", and for each name in <paramref name="made"/>. If a name is in both, its
    /// bundle has the files of both, and the folder's replace those of the same name.
    /// </summary>
    void Filled(string folder, string to, Dictionary<string, Func<BundleWriter>> made)
    {
        foreach (string name in Folders(folder).Select(path => Path.GetFileName(path)).Union(made.Keys))
            if (name != "part")
            {
                string[] files = Files($"{folder}/{name}");
                Together(BundleOf(to, name), files, made.GetValueOrDefault(name) ?? (() => new BundleWriter()));
            }
    }

    static BundleWriter ModelBundle(IEnumerable<Fighter> models)
    {
        var bundle = new BundleWriter().Add("toon.mat.json", Fighter.Material);
        foreach (Fighter fighter in models)
        {
            bundle.Add(fighter.Model + "_m.glb", fighter.ToGlb());
            bundle.Add(fighter.Model + ".node.json", fighter.ToTree());
        }
        return bundle;
    }

    /// <summary>A hero model has a bundle of its own; others share that of their group.</summary>
    public static string BundleOf(Fighter fighter) =>
        fighter.IsHeroModel ? "playermodel" + fighter.Model : "playernpc" + fighter.Model[..^1];

    /// <summary>
    /// Adds each file of a folder by itself, without a bundle, under its path in that folder. Files in a folder "part"
    /// are skipped: other trees use them.
    /// </summary>
    void Copy(string folder, string to)
    {
        foreach (string file in Files(folder))
        {
            string place = Places.Of(file, Path.Combine(source, folder));
            if (!place.Split('/').Contains("part"))
                Add($"{to}/{place}", Parts([file]), () => Read(file));
        }
    }

    /// <summary>Adds a file that has no source but the packer's code.</summary>
    void Made(string to, Func<byte[]> make) => Add(to, [], make);

    /// <summary>
    /// Like <see cref="Made"/>, for code that makes no nodes or meshes and so may run beside other jobs.
    /// </summary>
    void MadeOnAnyThread(string to, Func<byte[]> make) => jobs.Add(new PackJob(to, [], make) { AnyThread = true });

    void Atlas(string name, Func<byte[]> make) => MadeOnAnyThread(BundleOf("atlas", "atlas" + name), make);

    void Picture(string to, Func<byte[]> make) => MadeOnAnyThread(to + ".png", draft ? BlankPicture : make);

    void Sound(string bundle, string clip, Func<byte[]> make) =>
        MadeOnAnyThread($"{Bundles}{bundle}.bytes", () => Alone(clip + ".wav", draft ? Silence() : make()));

    void Film(string name, Func<bool, byte[]> make) =>
        MadeOnAnyThread(BundleOf("video", "video" + name), () => Alone(name + ".avi", make(draft)));

    static byte[] BlankPicture() => new Texture(1, 1, new byte[4]).ToPng();

    static byte[] Silence() => new Track(0.01f).ToWave();

    /// <summary>A bundle of one file.</summary>
    static byte[] Alone(string name, byte[] file) => new BundleWriter().Add(name, file).ToBytes();

    /// <summary>All texts of a folder in one bundle.</summary>
    void Texts(string folder, string bundle)
    {
        string[] files = Files(folder);
        if (files.Length > 0)
            Together($"{Bundles}{bundle}.bytes", files);
    }

    void Scripts()
    {
        string[] tables = [.. MadeScript.Tables.Select(table => Path.Combine(source, table)).Where(File.Exists)];
        Enciphered("conf/cons", Files("lua"), tables);
    }

    /// <summary>The files of "lang" are the content's own language, and each folder in it is another one.</summary>
    void Languages()
    {
        string root = Path.Combine(source, "lang");
        string[] own = [.. Files("lang").Where(file => Path.GetDirectoryName(file) == root)];
        Enciphered(LanguageDefs.BundleOf(null), own, []);

        var sources = new Sources(source);
        foreach (string name in sources.Folders("lang"))
            Add(
                $"{Bundles}{LanguageDefs.BundleOf(name.ToLowerInvariant())}.bytes",
                [.. Files($"lang/{name}"), .. own],
                () => Translated(new Language(sources, name), sources.Text("lang/GameLang.tsv")),
                InstallSettings.Get("bundle_key")
            );
    }

    static byte[] Translated(Language language, string numberedTexts)
    {
        var writer = new BundleWriter()
            .Add("DirectTranslation.tsv", language.DirectTranslation())
            .Add("GameLang.tsv", language.GameLang(numberedTexts));
        return EncryptUtil.Instance.EncryptStringToBytes_Aes(writer.ToBytes())!;
    }

    /// <summary>
    /// A bundle that is enciphered with the installation's key. If there are <paramref name="tables"/>, it also has the
    /// script that is made of them.
    /// </summary>
    void Enciphered(string bundle, string[] files, string[] tables)
    {
        if (files.Length == 0)
            return;

        string to = $"{Bundles}{bundle}.bytes";
        Add(
            to,
            [.. files, .. tables],
            () =>
            {
                var writer = new BundleWriter();
                if (tables.Length > 0)
                    AddOrKeep(writer, to, MadeScript.Name, MakeScript);
                return EncryptUtil.Instance.EncryptStringToBytes_Aes(Pack(to, files, writer))!;
            },
            InstallSettings.Get("bundle_key")
        );
    }

    byte[] MakeScript() =>
        Encoding.UTF8.GetBytes(MadeScript.Make(new Sources(source), fault => problems.Add(MadeScript.Ids, fault)));

    void ServerTables()
    {
        foreach (string file in Files("server"))
            Table(Path.GetFileNameWithoutExtension(file), file);

        // RoleAttrClient says how strong heroes are. The server has the same table as RoleAttr. The client uses its own
        // copy until the server sends this one.
        string curves = Path.Combine(source, "table/RoleAttrClient.tsv");
        if (File.Exists(curves))
            Table("RoleAttr", curves);
    }

    void Table(string name, string file)
    {
        string place = Places.Of(file, source);
        try
        {
            Add(
                $"standin/{ServerTable.FileOf(name)}.pb",
                [file],
                () => ServerTable.Read(name, SourceFile.Text(file), fault => problems.Add(place, fault)).ToByteArray()
            );
        }
        catch (FormatException e)
        {
            problems.Add(place, e.Message);
        }
    }

    /// <summary>
    /// Each file of the folder becomes a bundle of its own, and each folder in it one bundle of several assets. "part"
    /// becomes none: it holds what other trees use.
    /// </summary>
    void Trees(string folder)
    {
        foreach (string file in Files(folder))
            if (Path.GetDirectoryName(file) == Path.Combine(source, folder))
                Together(BundleOf(folder, AssetOf(file)), [file]);
        foreach (string below in Folders(folder))
            if (Path.GetFileName(below) != "part")
                Together(BundleOf(folder, Path.GetFileName(below)), Files(Places.Of(below, source)));
    }

    /// <summary>
    /// Each folder except "part" becomes a bundle. The index in the base bundle leads from "folder/name" to the bundle
    /// with that effect.
    /// </summary>
    void Effects()
    {
        Trees("effect");
        var index = new StringBuilder("##version=1\n");
        foreach (string below in Folders("effect"))
        {
            string bundle = Path.GetFileName(below);
            if (bundle == "part")
                continue;

            foreach (string file in Files("effect/" + bundle))
                if (file.EndsWith(".node.json"))
                    index.Append($"{bundle}/{AssetOf(file)}\t{bundle.ToLowerInvariant()}\t{AssetOf(file)}\n");
        }
        Add(
            BundleOf("effect", "effbase"),
            [],
            () => new BundleWriter().Add("index.txt", index.ToString()).ToBytes(),
            index.ToString()
        );
    }

    static string BundleOf(string folder, string name) => $"{Bundles}{folder}/{name.ToLowerInvariant()}.bytes";

    /// <summary>The name of the asset that a file holds.</summary>
    public static string AssetOf(string file)
    {
        string name = Path.GetFileName(file);
        return name[..name.IndexOf('.')];
    }

    void Add(string to, string[] sources, Func<byte[]> make, string salt = "") =>
        jobs.Add(new PackJob(to, sources, make) { Salt = salt });

    /// <summary>The files, all parts that their trees use, and the pictures of their models.</summary>
    string[] Parts(string[] files) => [.. files.SelectMany(PartsOf).Distinct()];

    string[] PartsOf(string file) =>
        Path.GetExtension(file) switch
        {
            ".json" => new TreeSource(source).FilesOf(file),
            ".glb" => new ModelSource(source).FilesOf(file),
            _ => [file],
        };

    /// <summary>Adds a bundle with what <paramref name="made"/> returns, and after that the files.</summary>
    void Together(string to, string[] files, Func<BundleWriter>? made = null) =>
        Add(to, Parts(files), () => Pack(to, files, made?.Invoke()));

    /// <summary>
    /// Makes a bundle of the files. A broken one does not keep the others out, but throws if it is the only one and
    /// <paramref name="made"/> is null.
    /// </summary>
    byte[] Pack(string to, string[] files, BundleWriter? made)
    {
        BundleWriter writer = made ?? new();
        if (made == null && files is [var only])
            return writer.Add(Path.GetFileName(only), Read(only)).ToBytes();

        foreach (string file in files)
            AddOrKeep(writer, to, Path.GetFileName(file), () => Read(file));
        return writer.ToBytes();
    }

    /// <summary>
    /// Adds a file to the bundle, or reports that its source is broken. If the source is only out of reach, the file
    /// stays in the bundle as it was last packed.
    /// </summary>
    void AddOrKeep(BundleWriter writer, string bundle, string name, Func<byte[]> read)
    {
        try
        {
            writer.Add(name, read());
        }
        catch (BrokenSource broken)
        {
            problems.Add(broken, source);
            if (broken.IsOutOfReach && LastPacked(bundle, name) is { } before)
                writer.Add(name, before);
        }
    }

    /// <summary>A file of a bundle as the last run has packed it; null for none.</summary>
    static byte[]? LastPacked(string bundle, string name)
    {
        string path = Path.Combine(Vorn.Files.Content, bundle);
        if (!File.Exists(path))
            return null;

        byte[] bytes = File.ReadAllBytes(path);
        if (IsEnciphered(bundle))
            bytes = EncryptUtil.Instance.DecryptStringFromBytes_Aes(bytes)!;
        using var files = new ZipArchive(new MemoryStream(bytes));
        if (files.GetEntry(name) is not { } entry)
            return null;

        var file = new MemoryStream();
        using (Stream packed = entry.Open())
            packed.CopyTo(file);
        return file.ToArray();
    }

    /// <summary>
    /// Whether a bundle is enciphered with the installation's key: those of the scripts and the languages are.
    /// </summary>
    public static bool IsEnciphered(string bundle) =>
        bundle.Contains(LanguageDefs.BundleOf(null)) || bundle.EndsWith("/cons.bytes");

    /// <summary>A source as the game reads it: without comments, and with what it takes from other files.</summary>
    /// <exception cref="BrokenSource">This file, or one that it takes from, is broken.</exception>
    byte[] Read(string file)
    {
        try
        {
            if (Places.Of(file, source).StartsWith("act/"))
                return ActSource.Read(file);
            if (file.EndsWith(".node.json") || file.EndsWith(".scene.json"))
                return new TreeSource(source).Read(file);
            if (file.EndsWith(".json"))
                return TreeSource.Plain(file);
            if (file.EndsWith(".glb"))
                return new ModelSource(source).Read(file);
            if (file.EndsWith(".xml"))
                XmlSource.Load(file);
            return SourceFile.Bytes(file);
        }
        catch (Exception e)
            when (e is JsonException or FormatException or InvalidOperationException or ArgumentException)
        {
            throw e as BrokenSource ?? new BrokenSource(file, e);
        }
    }

    /// <summary>The files of a folder, at any depth.</summary>
    string[] Files(string folder) => List(folder, path => Places.Files(path));

    /// <summary>The folders directly in a folder.</summary>
    string[] Folders(string folder) => List(folder, Places.Folders);

    /// <summary>Full paths, in the same order on every system; none when the folder is missing.</summary>
    string[] List(string folder, Func<string, string[]> list)
    {
        string path = Path.Combine(source, folder);
        if (!Directory.Exists(path))
            return [];

        string[] found = list(path);
        Array.Sort(found, StringComparer.Ordinal);
        return found;
    }
}
