using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// The sources as the rules read them: rows by the names of their columns, documents, and which names exist.
/// </summary>
sealed class Sources(string root)
{
    /// <summary>One line of a table. A missing cell is empty, or 0 as a number.</summary>
    public readonly record struct Row(string File, bool MayLackColumns, string[] Names, string[] Cells)
    {
        /// <exception cref="BrokenSource">
        /// There is no such heading, and the table is none of the server's, which may leave columns out.
        /// </exception>
        public string this[string column]
        {
            get
            {
                int i = Array.IndexOf(Names, column);
                if (i < 0 && !MayLackColumns)
                    throw new BrokenSource(File, new FormatException($"there is no column {column}"));

                return i >= 0 && i < Cells.Length ? Cells[i] : "";
            }
        }

        public float Number(string column) =>
            float.TryParse(this[column], NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : 0;
    }

    readonly Dictionary<string, List<Row>> tables = [];

    /// <summary>The rows of a table such as "table/RoleNPC"; none when the file is missing.</summary>
    public List<Row> Table(string name)
    {
        if (tables.TryGetValue(name, out var known))
            return known;

        string file = Path.Combine(root, name + ".tsv");
        string[] lines = File.Exists(file) ? SourceFile.Text(file).ReplaceLineEndings("\n").Split('\n') : [""];
        string[] names = lines[0].Split('\t');
        bool mayLackColumns = name.StartsWith("server/");
        return tables[name] = [
            .. lines
                .Skip(1)
                .Where(line => line.Trim() != "")
                .Select(line => new Row(file, mayLackColumns, names, line.Split('\t'))),
        ];
    }

    /// <summary>The first row of a table with this value in a column; null when there is none.</summary>
    public Row? Find(string table, string column, string value) =>
        Table(table).Where(row => row[column] == value).Cast<Row?>().FirstOrDefault();

    public bool Has(string file) => File.Exists(Path.Combine(root, file));

    /// <summary>An act group with all that it takes from others.</summary>
    public XElement Acts(string group) =>
        XElement.Parse(System.Text.Encoding.UTF8.GetString(ActSource.Read(Path.Combine(root, "act", group + ".xml"))));

    /// <summary>
    /// A template with the parts that it uses put in; null when it is so broken that packing it has failed.
    /// </summary>
    public JsonNode? Tree(string file)
    {
        try
        {
            return JsonNode.Parse(new TreeSource(root).Read(Path.Combine(root, file)));
        }
        catch (Exception e)
            when (e is JsonException or FormatException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>A JSON file as it is written, but without its comments.</summary>
    /// <exception cref="BrokenSource">The file is broken, which packing has reported.</exception>
    public byte[] Json(string file) => TreeSource.Plain(Path.Combine(root, file));

    public string Text(string file) => SourceFile.Text(Path.Combine(root, file));

    /// <summary>A file as it is written, but a GLB with all its pictures in it.</summary>
    public byte[] Bytes(string file)
    {
        string path = Path.Combine(root, file);
        return file.EndsWith(".glb") ? new ModelSource(root).Read(path) : SourceFile.Bytes(path);
    }

    /// <exception cref="BrokenSource">The file is broken, which packing has reported.</exception>
    public XElement Xml(string file) => XmlSource.Load(Path.Combine(root, file)).Root!;

    /// <summary>The XML files of a folder, without the broken ones.</summary>
    public IEnumerable<string> Documents(string folder) => Files(folder, "*.xml").Where(IsSound);

    bool IsSound(string file)
    {
        try
        {
            _ = file.StartsWith("act/") ? Acts(Path.GetFileNameWithoutExtension(file)) : Xml(file);
            return true;
        }
        catch (BrokenSource)
        {
            return false;
        }
    }

    /// <summary>The names of the folders directly in a folder.</summary>
    public IEnumerable<string> Folders(string folder) =>
        !Directory.Exists(Path.Combine(root, folder))
            ? []
            : Places.Folders(Path.Combine(root, folder)).Select(path => Path.GetFileName(path)).Order();

    /// <summary>The files below a folder, as paths such as "act/105.xml".</summary>
    public IEnumerable<string> Files(string folder, string pattern) =>
        !Directory.Exists(Path.Combine(root, folder))
            ? []
            : Places
                .Files(Path.Combine(root, folder), pattern)
                .Select(file => Places.Of(file, root))
                .Order(StringComparer.Ordinal);
}
