using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>
/// Reports sprites, pictures, effects, sounds, clips and points of models that do not exist. The sources name them as
/// mere text, so loading a template does not find the fault.
/// </summary>
sealed partial class Names(Sources sources, Problems problems, Packed packed)
{
    /// <summary>Effects that the client itself asks for.</summary>
    static readonly string[] clientEffects =
    [
        "common/common_fantan",
        "common/Common_GetItem",
        "common/PetTeleport",
        "dropitem/Drop_coin",
        "itemdrop/Drop_huodexiaoshi_fx",
        "itemdrop/GoldCollect",
    ];
    static readonly string[] clientSounds =
    [
        "System_Click",
        "System_Dialog",
        "System_Dialogoff",
        "System_Notis",
        "GoldPick",
        "selbuf",
        "slide",
    ];

    static readonly (string Table, string Column)[] pictureColumns =
    [
        ("table/SceneLoadLevelConf", "picture"),
        ("table/RoleNPC", "stand"),
        ("table/EncounterBase", "portrait"),
        ("table/Dialog", "stand"),
        ("table/GuideTextAndAudio", "npc_icon"),
    ];

    static readonly (string Table, string Column)[] spriteColumns =
    [
        ("table/RoleNPC", "face"),
        ("table/SkillDetail", "icon"),
        ("table/BattleItemBase", "icon"),
        ("table/BattleUsableItemBase", "icon"),
        ("server/ItemBase", "icon"),
        ("server/SceneBase", "icon"),
    ];

    /// <summary>
    /// What the lines of "PreloadConf.txt" begin with: first those that load a thing, then those that open a group.
    /// </summary>
    static readonly string[] preloadKeys =
    [
        "eff=",
        "audioev=",
        "audio=",
        "npc=",
        "mainrole=",
        "mainroledlg=",
        "[scene=",
        "[npc=",
        "[mainrole=",
        "[item=",
    ];

    /// <summary>The game reads the points that this file names, but does not use them.</summary>
    const string LooseWeapons = "text/WeaponAct.xml";

    public void Run()
    {
        HashSet<string> effects = EffectsOf(sources);
        HashSet<string> sounds = SoundsOf(sources);

        foreach (string name in clientEffects.Except(effects))
            problems.Add("effect", $"the game needs effect {name}, but there is none");
        foreach (string name in clientSounds.Except(sounds))
            problems.Add("audio/events", $"the game needs sound {name}, but there is none");
        foreach (string file in sources.Documents("act").Concat(sources.Documents("text")))
        {
            string text = file.StartsWith("act/")
                ? sources.Acts(Path.GetFileNameWithoutExtension(file)).ToString()
                : sources.Text(file);
            Look(file, text, EffectName(), effects.Contains, "effect");
            Look(file, text, SoundName(), sounds.Contains, "sound");
            Look(file, text, ClipName(), packed.HasClip, "clip");
            if (file != LooseWeapons)
                Look(file, text, PointName(), packed.Points.Contains, "model point");
        }
        foreach (string file in sources.Files("text", "PreloadConf.txt"))
        {
            Look(file, sources.Text(file), PreloadEffect(), effects.Contains, "effect");
            Look(file, sources.Text(file), PreloadSound(), sounds.Contains, "sound");
            Look(file, sources.Text(file), PreloadFile(), packed.HasSound, "sound file");
            Look(file, sources.Text(file), PreloadKey(), preloadKeys.Contains, "key");
        }
        foreach (string file in sources.Files("audio/events", "*.json"))
            Look(file, sources.Text(file), SoundFile(), packed.HasSound, "sound file");
        Regex sprite = SpriteName();
        foreach (string folder in (string[])["ui", "table", "server", "text"])
        foreach (string file in sources.Files(folder, "*"))
            Look(file, sources.Text(file), sprite, packed.Sprites.Contains, "sprite");
        Sheets();
        foreach (string file in sources.Files("ui", "*.node.json"))
            Look(file, sources.Text(file), PictureName(), packed.HasPicture, "picture");
        foreach (var (table, column) in pictureColumns)
        foreach (string name in sources.Table(table).Select(row => row[column]).Where(name => name != "").Distinct())
            problems.Need(packed.HasPicture(name), table, $"there is no picture {name}");
        foreach (Sources.Row scene in sources.Table("server/SceneBase"))
        foreach (string name in (string[])[scene["music"], scene["music_boss"]])
            problems.Need(name == "" || packed.HasSong(name), "server/SceneBase", $"there is no song {name}");
    }

    public static HashSet<string> EffectsOf(Sources sources) =>
        [.. sources.Files("effect", "*.node.json").Select(file => file["effect/".Length..^".node.json".Length])];

    /// <summary>The names of all sound events.</summary>
    public static HashSet<string> SoundsOf(Sources sources) =>
        [
            .. sources
                .Files("audio/events", "*.json")
                .SelectMany(file => SoundId().Matches(sources.Text(file)))
                .Select(found => found.Groups[1].Value),
        ];

    /// <summary>
    /// Reports sprites whose sheet does not exist. They can only be recognised in fields and columns that hold nothing
    /// but sprites.
    /// </summary>
    void Sheets()
    {
        var sheets = packed.Sprites.Select(SheetOf).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (string file in sources.Files("ui", "*.node.json").Where(file => !file.Contains("/part/")))
            Need(file, Links.ObjectsIn(sources.Tree(file)).SelectMany(SpritesOf));
        foreach (var (table, column) in spriteColumns)
            Need(table, sources.Table(table).Select(row => row[column]));

        void Need(string file, IEnumerable<string> sprites)
        {
            foreach (string name in sprites.Distinct())
                if (SheetOf(name) is not "" and var sheet)
                    problems.Need(sheets.Contains(sheet), file, $"there is no sprite {name}");
        }
    }

    /// <summary>The sheet in a sprite's name; empty if this is no sprite's name.</summary>
    static string SheetOf(string sprite) => sprite.Split('/', '.') is [var sheet, _] ? sheet : "";

    static IEnumerable<string> SpritesOf(JsonObject component) =>
        (component[nameof(UIFramedImage.lstSprite)] as JsonArray ?? [])
            .Append(component[nameof(Image.SpriteName)])
            .Select(name => $"{name}");

    /// <summary>Finds the names of sprites in a text: they begin with the name of a sheet.</summary>
    Regex SpriteName()
    {
        var sheets = packed.Sprites.Select(name => Regex.Escape(name.Split('/')[0])).Distinct();
        return new Regex($$"""(?<![@/\w])((?:{{string.Join('|', sheets)}})/\w+)\b(?!\{)""");
    }

    /// <summary>Reports each name that the pattern finds in the text and that is not known.</summary>
    void Look(string file, string text, Regex names, Predicate<string> isKnown, string what)
    {
        foreach (string name in names.Matches(text).Select(found => found.Groups[1].Value).Distinct())
            if (!isKnown(name))
                problems.Add(file, $"there is no {what} {name}");
    }

    [GeneratedRegex("""(?:\bEffect|\bTo|effect|file)="([a-z]\w*/\w+)["]""")]
    private static partial Regex EffectName();

    [GeneratedRegex("""<Audio [^>]*?event="(\w+)["]""")]
    private static partial Regex SoundName();

    [GeneratedRegex("""AnmClip="(\w+)["]""")]
    private static partial Regex ClipName();

    /// <summary>Finds the names of model points. Numbers are skipped.</summary>
    [GeneratedRegex("""\b(?:bind|casterbind|bonetag|EmitBoneTag|AttackerBindPt|TargetBindPt)="(?!\d)([^"]+)["]""")]
    private static partial Regex PointName();

    [GeneratedRegex("""^eff=([^\s#]+)""", RegexOptions.Multiline)]
    private static partial Regex PreloadEffect();

    [GeneratedRegex("""^audioev=(\w+)""", RegexOptions.Multiline)]
    private static partial Regex PreloadSound();

    [GeneratedRegex("""^audio=([^\s#]+)""", RegexOptions.Multiline)]
    private static partial Regex PreloadFile();

    [GeneratedRegex("""^([^=#\n]+=)""", RegexOptions.Multiline)]
    private static partial Regex PreloadKey();

    [GeneratedRegex("\"res\": *\"([^\"]+)\"")]
    private static partial Regex SoundFile();

    [GeneratedRegex("\"(?:TextureName|sTex)\": *\"(\\w+)\"")]
    private static partial Regex PictureName();

    [GeneratedRegex("\"id\": *\"(\\w+)\"")]
    private static partial Regex SoundId();
}
