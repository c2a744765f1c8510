using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Orvel.Packing;

/// <summary>
/// Reads a server table from its text: the first line names the fields as the schema does, and each other row is one
/// record.
/// </summary>
static partial class ServerTable
{
    /// <summary>
    /// The name of the packed file: "1501" for "SceneBase", or the table's own name if only the server has it.
    /// </summary>
    public static string FileOf(string name)
    {
        if (StandIn.Tables.OwnTable(name) != null)
            return name;

        string constant = "CFG_" + WordBorders().Replace(name, "_").ToUpperInvariant();
        return SchemaNames.Values(typeof(Entity.ConfigType)).TryGetValue(constant, out int number)
            ? $"{number}"
            : throw new FormatException($"there is no table {name}");
    }

    /// <param name="tell">
    /// Called with the fault of each broken row, which is then skipped. If null, a broken row throws.
    /// </param>
    /// <exception cref="FormatException">There is no such table, or it has no such field.</exception>
    public static IMessage Read(string name, string text, Action<string>? tell = null)
    {
        var table =
            SchemaNames.Message("config." + name)
            ?? StandIn.Tables.OwnTable(name)
            ?? throw new FormatException($"the schema has no table {name}");
        var row = table.FindFieldByName("item").MessageType;
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        string[] names = lines[0].Split('\t');
        foreach (string field in names)
            if (row.FindFieldByName(field) is null)
                throw new FormatException($"{name} has no column {field}");

        var items = new JsonArray();
        for (int i = 1; i < lines.Length; i++)
        {
            if (lines[i] == "")
                continue;

            try
            {
                items.Add(Row(row, names, lines[i].Split('\t'), i + 1));
            }
            catch (FormatException broken) when (tell != null)
            {
                tell(broken.Message);
            }
        }
        return JsonParser.Default.Parse(new JsonObject { ["item"] = items }.ToJsonString(), table);
    }

    static JsonObject Row(MessageDescriptor row, string[] names, string[] cells, int line)
    {
        if (cells.Length > names.Length)
            throw new FormatException($"line {line} has {cells.Length} cells, {names.Length} are named");

        var item = new JsonObject();
        for (int n = 0; n < cells.Length; n++)
            if (cells[n] != "")
                item[names[n]] = Value(row.FindFieldByName(names[n]), cells[n], line);
        return item;
    }

    static JsonNode Value(FieldDescriptor field, string cell, int line)
    {
        if (field.IsRepeated)
            return new JsonArray([.. cell.Split(';').Select(part => SingleValue(field, part, line))]);

        return SingleValue(field, cell, line);
    }

    static JsonNode SingleValue(FieldDescriptor field, string cell, int line)
    {
        if (field.FieldType is FieldType.String)
            return cell;
        if (field.FieldType is FieldType.Bytes)
            return Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(cell));
        return
            double.TryParse(cell, StyleOf(field.FieldType), CultureInfo.InvariantCulture, out double number)
            && Fits(number, field.FieldType)
            ? number
            : throw new FormatException($"line {line}: {cell} is not a valid number for {field.Name}");
    }

    /// <summary>
    /// A whole number may have no exponent: spreadsheets shorten long ones such as 1600003101 to "1.6E+09".
    /// </summary>
    static NumberStyles StyleOf(FieldType type) =>
        type is FieldType.Float or FieldType.Double
            ? NumberStyles.Float
            : NumberStyles.Float & ~NumberStyles.AllowExponent;

    static bool Fits(double number, FieldType type) =>
        type switch
        {
            FieldType.Float => float.IsFinite((float)number),
            FieldType.Double => double.IsFinite(number),
            FieldType.Int64 => double.IsInteger(number),
            _ => double.IsInteger(number) && number is >= int.MinValue and <= int.MaxValue,
        };

    [GeneratedRegex("(?<=[a-z])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])")]
    private static partial Regex WordBorders();
}
