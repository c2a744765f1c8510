namespace Orvel;

/// <summary>
/// A tab-separated table: a header line, then one row a line. The first cell is mostly the row's number.
/// </summary>
public sealed partial class LocalTable
{
    /// <summary>The name of the text that the table was read from, for the log; empty if unknown.</summary>
    internal string sName = "";
    public string? headerline;
    public readonly List<Line> lstLines = [];
    public readonly Dictionary<int, Line> mapLines = [];

    /// <summary>The table of that name in the table folder; empty when there is none.</summary>
    public static LocalTable NewTableFromConfigFile(string name, bool index)
    {
        var table = new LocalTable();
        table.LoadFromConfig(name, index);
        return table;
    }

    public static LocalTable NewTableFromString(string text, bool index)
    {
        var table = new LocalTable();
        table.LoadFromString(text, index);
        return table;
    }

    /// <summary>
    /// A table without an index, made of a text that the caller has found itself; empty if that is null.
    /// </summary>
    internal static LocalTable NewTableFromAsset(TextAsset? asset)
    {
        var table = new LocalTable { sName = asset?.Name ?? "" };
        table.LoadFromString(asset?.Text ?? "", false);
        return table;
    }

    public void LoadFromConfig(string name, bool index)
    {
        sName = name;
        if (ConfTableMgr.Instance.GetConfigText(name) is { } asset)
            LoadFromString(asset.Text, index);
    }

    public void LoadFromString(string text, bool index)
    {
        _LoadLineList(text);
        if (index)
            _GenIndex();
    }

    public int GetLineCount() => lstLines.Count;

    public Line? GetLine(int row) => (uint)row < (uint)lstLines.Count ? lstLines[row] : null;

    /// <summary>
    /// Works only for a table that was loaded with an index. Of rows with the same number, the first is found.
    /// </summary>
    public Line? FindLineByID(int id) => mapLines.GetValueOrDefault(id);

    public Line? FindLineByContent(int cell, string text, bool part) =>
        lstLines.Find(line =>
            part
                ? line.GetContent(cell).Contains(text, StringComparison.OrdinalIgnoreCase)
                : line.GetContent(cell).Equals(text, StringComparison.OrdinalIgnoreCase)
        );

    /// <summary>
    /// Like FindLineByContent, but with "part" the text must contain the cell, not the cell the text.
    /// </summary>
    public Line? FindLineByPhoneContent(int cell, string text, bool part) =>
        lstLines.Find(line =>
            part
                ? text.Contains(line.GetContent(cell), StringComparison.OrdinalIgnoreCase)
                : text.Equals(line.GetContent(cell), StringComparison.OrdinalIgnoreCase)
        );

    public List<Line> FindLineListByContent(int cell, string text, bool part) =>
        lstLines.FindAll(line =>
            part ? line.GetContent(cell).Contains(text, StringComparison.Ordinal) : line.GetContent(cell) == text
        );

    public string GetContent(int row, int cell) => GetLine(row)?.GetContent(cell) ?? "";

    public int GetContentInt(int row, int cell, int def) => GetLine(row)?.GetContentInt(cell, def) ?? def;

    public float GetContentFloat(int row, int cell, float def) => GetLine(row)?.GetContentFloat(cell, def) ?? def;

    /// <summary>The table as text again.</summary>
    public string Dump() => $"{headerline}\n{string.Join('\n', lstLines)}";

    void _LoadLineList(string text)
    {
        lstLines.Clear();
        var reader = new StringReader(text);
        headerline = reader.ReadLine();
        while (reader.ReadLine() is { } line)
            lstLines.Add(new(line, this, lstLines.Count + 2));
    }

    void _GenIndex()
    {
        mapLines.Clear();
        foreach (var line in lstLines)
            mapLines.TryAdd(line.id, line);
    }
}
