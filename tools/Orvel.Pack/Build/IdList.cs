using System.Globalization;
using System.Text;

namespace Orvel.Packing;

/// <summary>The register of all numbers that sources name: kind, number, key for scripts, name, gloss.</summary>
sealed class IdList
{
    public readonly record struct Entry(string Kind, long Id, string Key, string Name);

    public List<Entry> Entries { get; } = [];

    public static IdList Read(string file)
    {
        var list = new IdList();
        var keys = new HashSet<string>();
        string[] lines = File.ReadAllLines(file);
        for (int i = 1; i < lines.Length; i++)
        {
            if (lines[i] == "")
                continue;

            string[] cells = lines[i].Split('\t');
            if (cells.Length < 4 || !long.TryParse(cells[1], CultureInfo.InvariantCulture, out long id))
                throw new FormatException($"ids.tsv, line {i + 1}: kind, number, key and name are wanted");
            if (!keys.Add(cells[2]))
                throw new FormatException($"ids.tsv, line {i + 1}: {cells[2]} stands there twice");

            list.Entries.Add(new Entry(cells[0], id, cells[2], cells[3]));
        }
        return list;
    }

    /// <summary>The script that defines the table "Id".</summary>
    public string ToLua()
    {
        var text = new StringBuilder("-- Made from ids.tsv.\nId = {\n");
        foreach (var entry in Entries)
            text.Append(CultureInfo.InvariantCulture, $"  {entry.Key} = {entry.Id},    -- {entry.Name}\n");
        return text.Append("}\n").ToString();
    }
}
