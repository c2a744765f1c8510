using System.Globalization;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// Reports acts that play frames after the end of their clip, and clips that find no bone of the model that plays them.
/// Also acts that a fighter needs, but that only the common group has, with clips for other bones.
/// </summary>
sealed partial class PlayedClips(Sources sources, Problems problems, Packed packed)
{
    /// <summary>The part of a frame that rounding may have added to a clip's length.</summary>
    const float FrameTolerance = 0.01f;

    public void Run()
    {
        foreach (string file in sources.Documents("act"))
        {
            // Only acts that stand in the file itself: those from another group may be longer than this group's clips.
            foreach (XElement act in sources.Xml(file).Elements("Anm"))
            foreach (XElement part in act.Descendants())
                Frames(file, act, part);

            string group = Path.GetFileNameWithoutExtension(file);
            string[] clips = [.. sources.Acts(group).Descendants().Select(ClipOf).Distinct()];
            foreach (string model in ModelsOf(group).Distinct())
            foreach (string clip in clips)
                Bones(file, clip, model);
            if (clips.Any(packed.HasClip)) // otherwise it is a stiff figure
                MissingActs(file, group);
        }
    }

    static string ClipOf(XElement part) => (string?)part.Attribute("AnmClip") ?? "";

    /// <summary>
    /// The models whose own acts these are. None for a shared group, such as 100 or that of the poker: not all who
    /// could play it have its bones.
    /// </summary>
    IEnumerable<string> ModelsOf(string group)
    {
        var npcs = sources.Table("table/RoleNPC").Where(npc => npc["actid"] == group).Select(npc => npc["model"]);
        return sources.Find("server/Hero", "cls", group) == null ? npcs : npcs.Append(group + "1");
    }

    void Frames(string file, XElement act, XElement part)
    {
        string played = (string?)part.Attribute("AnmFrame") ?? "";
        string name = ClipOf(part);
        if (played == "" || packed.Clip(name) is not { Length: > 0 } clip) // without a length it is a still pose
            return;

        int frames = (int)MathF.Ceiling(clip.Length * clip.Rate - FrameTolerance);
        problems.Need(
            played.Split(',').All(frame => Number(frame) <= frames),
            file,
            $"{(string?)act.Attribute("id")}: AnmFrame=\"{played}\", but {name} has only {frames} frames"
        );
    }

    /// <summary>0 for what is no number, which <see cref="Unread"/> reports.</summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;

    void Bones(string file, string clip, string model) =>
        problems.Need(
            !IsForOtherBones(clip, model),
            file,
            $"model {model} has none of the bones of {clip}, such as {packed.Clip(clip)?.Paths.FirstOrDefault()}"
        );

    /// <summary>Whether a clip finds no bone of the model. False if one of them is missing or broken.</summary>
    bool IsForOtherBones(string clip, string model) =>
        packed.Clip(clip)?.Paths.ToArray() is [_, ..] paths
        && packed.Bones(model) is { } bones
        && !Array.Exists(paths, bones.Contains);
}
