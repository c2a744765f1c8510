using System.Globalization;

namespace Orvel;

/// <summary>A tab-separated table: a header line, then one row a line, whose first cell is its number.</summary>
public sealed class LocalTable
{
    /// <summary>
    /// One row: its cells exactly as they stand between the tabs. Only cells that are read as text become texts of
    /// their own.
    /// </summary>
    public sealed class Line
    {
        readonly string text;
        readonly int[] ends;
        string?[]? cells;

        public Line(string text)
        {
            this.text = text;
            ends = new int[text.AsSpan().Count('\t') + 1];
            for (int i = 0, at = 0; i < ends.Length; i++, at++)
                ends[i] = at = i == ends.Length - 1 ? text.Length : text.IndexOf('\t', at);
        }

        public IEnumerable<string> contents => text.Split('\t');

        /// <summary>The first cell as a number, 0 when it is none.</summary>
        public int id => GetContentInt(0, 0);
        public int Count => ends.Length;

        public string GetContent(int cell) =>
            (uint)cell < (uint)ends.Length ? (cells ??= new string?[ends.Length])[cell] ??= Cell(cell).ToString() : "";

        public string At(int cell) => GetContent(cell);

        public int GetContentInt(int cell, int def) =>
            int.TryParse(Cell(cell), NumberStyles.Integer, CultureInfo.InvariantCulture, out int v) ? v : def;

        /// <summary>The default stands for a missing or empty cell; a text that is no number reads as 0.</summary>
        public float GetContentFloat(int cell, float def) =>
            Cell(cell) is { Length: > 0 } s ? GameUtils.String2Float(s) : def;

        public override string ToString() => text;

        ReadOnlySpan<char> Cell(int i) =>
            (uint)i >= (uint)ends.Length ? default
            : i == 0 ? text.AsSpan(0, ends[0])
            : text.AsSpan(ends[i - 1] + 1, ends[i] - ends[i - 1] - 1);
    }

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

    public void LoadFromConfig(string name, bool index)
    {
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

    /// <summary>Finds rows of tables that were loaded with an index; of equal numbers the first row counts.</summary>
    public Line? FindLineByID(int id) => mapLines.GetValueOrDefault(id);

    public Line? FindLineByContent(int cell, string text, bool part) =>
        lstLines.Find(line =>
            part
                ? line.GetContent(cell).Contains(text, StringComparison.OrdinalIgnoreCase)
                : line.GetContent(cell).Equals(text, StringComparison.OrdinalIgnoreCase)
        );

    /// <summary>As FindLineByContent, but with "part" the cell may be a part of the text.</summary>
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
            lstLines.Add(new(line));
    }

    void _GenIndex()
    {
        mapLines.Clear();
        foreach (var line in lstLines)
            mapLines.TryAdd(line.id, line);
    }
}
