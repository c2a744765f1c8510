using System.Text;

namespace Orvel.Packing;

/// <summary>Says which source becomes which file of the content.</summary>
sealed class Plan(string source, Problems problems, bool draft = false)
{
    const string Bundles = "Bundles/android/";

    readonly List<PackJob> jobs = [];

    public List<PackJob> Jobs()
    {
        Copy("shader", "shader");
        Copy("prefab", "Prefab");
        Copy("object", "Object");
        Copy("scene", "Scene");
        Copy("material", "Material");
        Copy("target", "Target");
        Made("Scenery/set.mat.json", () => System.Text.Encoding.UTF8.GetBytes(Stage.Material));
        Made("Scenery/loginkiln.glb", LoginKiln.Stage.ToGlb);
        foreach (var (name, make) in BuiltInShapes.All.Concat(NightFair.Shapes).Concat(StageThings.Shapes))
            Made($"Shape/{name}.glb", () => BuiltInShapes.ToGlb(name, make));
        Made("Shape/pane.glb", Pane.ToGlb);
        foreach (var (name, top, bottom, line) in Digits.Sheets)
            Picture($"Object/Texture/{name}", () => Digits.Sheet(top, bottom, line));
        foreach (var (name, make) in Posters.All.Concat(Portraits.All).Concat(FairPictures.All))
            Picture($"Object/Texture/{name}", make);
        foreach (var (name, make) in EffectPictures.All.Concat(CutIns.All))
            Picture($"Picture/{name}", () => make().ToTexture().ToPng());

        Texts("text", "conf/text");
        Texts("table", "conf/table");
        Texts("act", "conf/act");
        Texts("audio/events", "conf/audio");
        Texts("aibt", "aibt");
        Scripts();
        Languages();
        ServerTables();

        Trees("ui");
        Effects();
        // A sound's bundle lies where its event says; music bundles are called after their song.
        foreach (var (name, make) in Noises.All)
            Sound($"audio/{name}", Path.GetFileName(name), make);
        foreach (var (name, make) in Songs.All)
            Sound($"music/music{name}", name, make);
        Film("lanterns", LanternFilm.Make);
        Characters();
        Trees("player");
        Stages();
        // The client holds two more bundles for the whole run. Our stages and fighters share nothing that would go there.
        foreach (var (folder, name) in ((string, string)[])[("scene", "mapbase"), ("player", "playerbase")])
            Add(BundleOf(folder, name), [], new BundleWriter().ToBytes);
        foreach (
            var (name, make) in ((string, Func<byte[]>)[])
                [
                    ("Theme", Theme.Make),
                    ("Battle", Icons.Battle),
                    ("RolePub", Icons.Attributes),
                    ("Item", Icons.Items),
                    ("Digits", Digits.Combo),
                ]
        )
            jobs.Add(new PackJob(BundleOf("atlas", "atlas" + name), [], make) { AnyThread = true });
        return jobs;
    }

    void Stages()
    {
        foreach (var stage in Gallery.Stages)
        {
            string[] trees = Files("stage/" + stage.Name);
            Add(
                BundleOf("scene", stage.Name),
                Parts(trees),
                () =>
                {
                    var bundle = stage.AddTo(new BundleWriter().Add("set.mat.json", Stage.Material));
                    foreach (string file in trees)
                        bundle.Add(Path.GetFileName(file), Read(file));
                    return bundle.ToBytes();
                }
            );
        }
    }

    void Characters()
    {
        foreach (var models in Gallery.Fighters.GroupBy(BundleOf))
            Add(
                BundleOf("player", models.Key),
                [],
                () =>
                {
                    var bundle = new BundleWriter().Add("toon.mat.json", Fighter.Material);
                    foreach (var fighter in models)
                        bundle
                            .Add(fighter.Model + "_m.glb", fighter.ToGlb())
                            .Add(fighter.Model + ".node.json", fighter.ToTree());
                    return bundle.ToBytes();
                }
            );
        foreach (var group in Gallery.Clips)
        {
            Add(BundleOf("player", "playerclips" + group.Name), [], group.ToClips);
            Add(BundleOf("player", "playeranm" + group.Name), [], group.ToCurves);
        }
    }

    /// <summary>A hero model has a bundle of its own; others share that of their group.</summary>
    public static string BundleOf(Fighter fighter) =>
        fighter.IsHeroModel ? "playermodel" + fighter.Model : "playernpc" + fighter.Model[..^1];

    /// <summary>Built-in resources keep their places.</summary>
    void Copy(string folder, string to)
    {
        foreach (string file in Files(folder))
        {
            string place = Places.Of(file, Path.Combine(source, folder));
            if (!place.Split('/').Contains("part"))
                Add($"{to}/{place}", Parts([file]), () => Read(file));
        }
    }

    /// <summary>What has no source but the packer itself.</summary>
    void Made(string to, Func<byte[]> make) => Add(to, [], make);

    void Picture(string to, Func<byte[]> make) =>
        jobs.Add(
            new PackJob(to + ".png", [], () => draft ? new Texture(1, 1, new byte[4]).ToPng() : make())
            {
                AnyThread = true,
            }
        );

    void Sound(string bundle, string clip, Func<byte[]> make) =>
        jobs.Add(
            new PackJob(
                $"{Bundles}{bundle}.bytes",
                [],
                () => new BundleWriter().Add(clip + ".wav", draft ? new Track(0.01f).ToWave() : make()).ToBytes()
            )
            {
                AnyThread = true,
            }
        );

    void Film(string name, Func<bool, byte[]> make) =>
        jobs.Add(
            new PackJob(
                BundleOf("video", "video" + name),
                [],
                () => new BundleWriter().Add(name + ".avi", make(draft)).ToBytes()
            )
            {
                AnyThread = true,
            }
        );

    /// <summary>All texts of a folder in one bundle.</summary>
    void Texts(string folder, string bundle)
    {
        string[] files = Files(folder);
        if (files.Length > 0)
            Add(Bundles + bundle + ".bytes", files, () => Pack(files));
    }

    void Scripts()
    {
        string ids = Path.Combine(source, "ids.tsv");
        Enciphered("conf/cons", Files("lua"), [ids]);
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
                $"{Bundles}{LanguageDefs.BundleOf(name)}.bytes",
                [.. own, .. Files($"lang/{name}")],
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

    void Enciphered(string bundle, string[] files, string[] ids)
    {
        if (files.Length == 0)
            return;

        Add(
            Bundles + bundle + ".bytes",
            [.. files, .. ids],
            () =>
            {
                var writer = new BundleWriter();
                foreach (string file in ids)
                    writer.Add("a10_ids.lua", IdList.Read(file).ToLua());
                foreach (string file in files)
                    writer.Add(Path.GetFileName(file), Read(file));
                return EncryptUtil.Instance.EncryptStringToBytes_Aes(writer.ToBytes())!;
            },
            InstallSettings.Get("bundle_key")
        );
    }

    void ServerTables()
    {
        foreach (string file in Files("server"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            try
            {
                Add(
                    $"standin/{ServerTable.NumberOf(name)}.pb",
                    [file],
                    () => ServerTable.Make(name, File.ReadAllText(file))
                );
            }
            catch (FormatException e)
            {
                problems.Add($"server/{name}.tsv", e.Message);
            }
        }
    }

    /// <summary>A file of the folder is a bundle of its own, a folder in it is one bundle of several assets. "part" is only used by others.</summary>
    void Trees(string folder)
    {
        foreach (string file in Files(folder))
            if (Path.GetDirectoryName(file) == Path.Combine(source, folder))
                Add(BundleOf(folder, AssetOf(file)), Parts([file]), () => Pack([file]));
        foreach (string below in Folders(folder))
            if (Path.GetFileName(below) != "part")
            {
                string[] files = Files(Places.Of(below, source));
                Add(BundleOf(folder, Path.GetFileName(below)), Parts(files), () => Pack(files));
            }
    }

    /// <summary>Every folder is a bundle; the index in the base bundle leads from "folder/name" to it.</summary>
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
    static string AssetOf(string file)
    {
        string name = Path.GetFileName(file);
        return name[..name.IndexOf('.')];
    }

    void Add(string to, string[] sources, Func<byte[]> make, string salt = "") =>
        jobs.Add(new PackJob(to, sources, make) { Salt = salt });

    /// <summary>The files with the parts that their trees are put together from.</summary>
    string[] Parts(string[] files) =>
        [
            .. files
                .SelectMany(file => file.EndsWith(".json") ? new TreeSource(source).FilesOf(file) : [file])
                .Distinct(),
        ];

    byte[] Pack(string[] files)
    {
        var writer = new BundleWriter();
        foreach (string file in files)
            writer.Add(Path.GetFileName(file), Read(file));
        return writer.ToBytes();
    }

    byte[] Read(string file)
    {
        if (Places.Of(file, source).StartsWith("act/"))
            return ActSource.Read(file);
        if (!file.EndsWith(".json"))
            return File.ReadAllBytes(file);

        try
        {
            return file.EndsWith(".node.json") || file.EndsWith(".scene.json")
                ? new TreeSource(source).Read(file)
                : TreeSource.Plain(file);
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or FormatException or InvalidOperationException)
        {
            throw new FormatException($"{Path.GetFileName(file)}: {e.Message}", e);
        }
    }

    string[] Files(string folder) => List(folder, (path, options) => Directory.GetFiles(path, "*", options), true);

    string[] Folders(string folder) =>
        List(folder, (path, options) => Directory.GetDirectories(path, "*", options), false);

    string[] List(string folder, Func<string, EnumerationOptions, string[]> list, bool deep)
    {
        string path = Path.Combine(source, folder);
        if (!Directory.Exists(path))
            return [];

        string[] found = list(path, new EnumerationOptions { RecurseSubdirectories = deep });
        Array.Sort(found, StringComparer.Ordinal);
        return found;
    }
}
