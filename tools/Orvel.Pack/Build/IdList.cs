using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>The list of ids: kind, number, key for scripts, and name.</summary>
sealed partial class IdList
{
    public readonly record struct Entry(string Kind, long Id, string Key, string Name);

    public List<Entry> Entries { get; } = [];

    /// <param name="text">The text of "ids.tsv".</param>
    /// <param name="tell">Called with the fault of each broken row, which is then skipped.</param>
    public static IdList Read(string text, Action<string> tell)
    {
        var list = new IdList();
        var keys = new HashSet<string>();
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        for (int i = 1; i < lines.Length; i++)
        {
            if (lines[i] == "")
                continue;

            string[] cells = lines[i].Split('\t');
            if (cells.Length < 4 || !long.TryParse(cells[1], CultureInfo.InvariantCulture, out long id))
                tell($"line {i + 1}: kind, number, key and name are wanted");
            else if (!Key().IsMatch(cells[2]))
                tell($"line {i + 1}: \"{cells[2]}\" is no key for scripts");
            else if (!keys.Add(cells[2]))
                tell($"line {i + 1}: {cells[2]} stands there twice");
            else
                list.Entries.Add(new Entry(cells[0], id, cells[2], cells[3]));
        }
        return list;
    }

    /// <summary>The script that defines the table "Id".</summary>
    public string ToLua()
    {
        var text = new StringBuilder("-- Made from ids.tsv.\nId = {\n");
        foreach (var entry in Entries)
            text.Append(CultureInfo.InvariantCulture, $"  [\"{entry.Key}\"] = {entry.Id},    -- {entry.Name}\n");
        return text.Append("}\n").ToString();
    }

    [GeneratedRegex("^[A-Za-z_][A-Za-z0-9_]*$")]
    private static partial Regex Key();
}
