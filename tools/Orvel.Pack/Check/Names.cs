using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>
/// Things that sources name as text alone, so that no template would complain: sprites, effects, sounds, clips.
/// </summary>
sealed partial class Names(Sources sources, Problems problems, IReadOnlySet<string> sprites)
{
    /// <summary>What the client plays by itself.</summary>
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

    public void Run()
    {
        var effects = sources
            .Files("effect", "*.node.json")
            .Select(file => file["effect/".Length..^".node.json".Length])
            .ToHashSet();
        var sounds = sources
            .Files("audio/events", "*.json")
            .SelectMany(file => SoundId().Matches(sources.Text(file)))
            .Select(found => found.Groups[1].Value)
            .ToHashSet();
        var clips = Gallery.Clips.SelectMany(group => group.Motions()).Select(motion => motion.Name).ToHashSet();

        foreach (string name in clientEffects.Except(effects))
            problems.Add("effect", $"the game asks for effect {name}");
        foreach (string name in clientSounds.Except(sounds))
            problems.Add("audio/events", $"the game asks for sound {name}");
        foreach (string file in sources.Documents("act").Concat(sources.Documents("text")))
        {
            string text = file.StartsWith("act/")
                ? sources.Acts(Path.GetFileNameWithoutExtension(file)).ToString()
                : sources.Text(file);
            Look(file, text, EffectName(), effects, "effect");
            Look(file, text, SoundName(), sounds, "sound");
            Look(file, text, ClipName(), clips, "clip");
        }
        foreach (string file in sources.Files("text", "PreloadConf.txt"))
        {
            Look(file, sources.Text(file), PreloadEffect(), effects, "effect");
            Look(file, sources.Text(file), PreloadSound(), sounds, "sound");
        }
        foreach (string folder in (string[])["ui", "table", "server", "text"])
        foreach (string file in sources.Files(folder, "*"))
            Look(file, sources.Text(file), SpriteName(), sprites, "sprite");
    }

    /// <summary>The sprites that a text names.</summary>
    public static IEnumerable<string> Sprites(string text) =>
        SpriteName().Matches(text).Select(found => found.Groups[1].Value);

    /// <summary>Reports each name that the pattern finds in the text and that is not known.</summary>
    void Look(string file, string text, Regex names, IReadOnlySet<string> known, string what)
    {
        foreach (string name in names.Matches(text).Select(found => found.Groups[1].Value).Distinct())
            if (!known.Contains(name))
                problems.Add(file, $"there is no {what} {name}");
    }

    [GeneratedRegex("""(?:\bEffect|effect|file)="([a-z]\w*/\w+)["]""")]
    private static partial Regex EffectName();

    [GeneratedRegex("""<Audio [^>]*?event="(\w+)["]""")]
    private static partial Regex SoundName();

    [GeneratedRegex("""AnmClip="(\w+)["]""")]
    private static partial Regex ClipName();

    [GeneratedRegex("""^eff=([^\s#]+)""", RegexOptions.Multiline)]
    private static partial Regex PreloadEffect();

    [GeneratedRegex("""^audioev=(\w+)""", RegexOptions.Multiline)]
    private static partial Regex PreloadSound();

    [GeneratedRegex("""(?<![@/\w])((?:Theme|Battle|RolePub|Item|Digits)/\w+)\b(?!\{)""")]
    private static partial Regex SpriteName();

    [GeneratedRegex("\"id\": *\"(\\w+)\"")]
    private static partial Regex SoundId();
}
