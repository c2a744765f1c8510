using System.Globalization;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// Reports acts that play frames after the end of their clip, and clips that find no bone of the model that plays them.
/// </summary>
sealed class PlayedClips(Sources sources, Problems problems, Packed packed)
{
    /// <summary>The part of a frame that rounding may have added to a clip's length.</summary>
    const float FrameTolerance = 0.01f;

    public void Run()
    {
        foreach (string file in sources.Documents("act"))
        {
            string group = Path.GetFileNameWithoutExtension(file);
            string[] models = [.. ModelsOf(group)];
            foreach (XElement act in sources.Acts(group).Elements("Anm"))
            foreach (XElement part in act.Descendants())
            {
                if ((string?)part.Attribute("AnmClip") is not { } name || packed.Clip(name) is not { } clip)
                    continue;

                Frames(file, act, part, name, clip);
                foreach (string model in models)
                    Bones(file, name, clip, model);
            }
        }
    }

    /// <summary>
    /// The models that always play these acts. None for a group that a character only takes for a while, such as that
    /// of the poker: who lacks its bones may never do so.
    /// </summary>
    IEnumerable<string> ModelsOf(string group)
    {
        var npcs = sources.Table("table/RoleNPC").Where(npc => npc["actid"] == group).Select(npc => npc["model"]);
        return sources.Find("server/Hero", "cls", group) == null
            ? npcs.Distinct()
            : npcs.Append(group + "1").Distinct();
    }

    void Frames(string file, XElement act, XElement part, string name, Clip clip)
    {
        string played = (string?)part.Attribute("AnmFrame") ?? "";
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

    void Bones(string file, string name, Clip clip, string model)
    {
        if (packed.Model(model) is { } tree && clip.Paths.Any() && clip.Paths.All(path => tree.Find(path) == null))
            problems.Add(file, $"model {model} has none of the bones of {name}, such as {clip.Paths.First()}");
    }
}
