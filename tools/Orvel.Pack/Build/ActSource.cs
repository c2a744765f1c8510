using System.Text;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// Reads a hand-written act group. <c>&lt;Like group="100" acts="300,310"/&gt;</c> copies those acts from another
/// group, but plays them with this group's clips, since each body moves in its own way.
/// </summary>
static class ActSource
{
    public static byte[] Read(string file)
    {
        string own = Path.GetFileNameWithoutExtension(file);
        var acts = XmlSource.Load(file);
        foreach (var like in acts.Root!.Elements("Like").ToArray())
        {
            string group = like.Attribute("group")?.Value ?? "";
            string[] wanted = (like.Attribute("acts")?.Value ?? "").Split(',');
            string other = Path.Combine(Path.GetDirectoryName(file)!, group + ".xml");
            if (!File.Exists(other))
                throw new BrokenSource(file, new FormatException($"there is no group {group}, of which it takes acts"));

            var known = XmlSource.Load(other).Root!.Elements("Anm").ToArray();
            foreach (string id in wanted)
            {
                var act = new XElement(
                    Array.Find(known, one => (string?)one.Attribute("id") == id)
                        ?? throw new BrokenSource(file, new FormatException($"group {group} has no act {id}"))
                );
                foreach (var clip in act.DescendantsAndSelf().Attributes("AnmClip"))
                    clip.Value = own + clip.Value[group.Length..];
                like.AddBeforeSelf(act);
            }
            like.Remove();
        }
        return Encoding.UTF8.GetBytes(acts.ToString(SaveOptions.DisableFormatting));
    }
}
