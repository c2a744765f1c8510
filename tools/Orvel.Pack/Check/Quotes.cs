namespace Orvel.Packing;

/// <summary>
/// Reports tables in which a spreadsheet has put cells in quotes, or has replaced the tabs. The game takes the quotes
/// for a part of the cell, so texts show them, and numbers cannot be read. Only the first such cell of a table is
/// reported, as the likely cause of whatever else is wrong there.
/// </summary>
sealed class Quotes(Sources sources, Problems problems)
{
    sealed record Cell(string Text, string[] Row, int Line, int Column);

    /// <summary>Spreadsheets put either all texts in quotes, or those with a space, or those with a comma.</summary>
    static readonly Predicate<Cell>[] habits =
    [
        cell => cell.Text.Any(char.IsLetter),
        cell => cell.Text.Contains(' '),
        cell => cell.Text.Contains(','),
    ];

    public void Run()
    {
        foreach (string file in sources.Files("", "*.tsv"))
            Check(file);
    }

    void Check(string file)
    {
        string[] lines = sources.Text(file).ReplaceLineEndings("\n").Split('\n');
        if (!lines[0].Contains('\t') && lines[0].AsSpan().ContainsAny(',', ';'))
            problems.Add($"{file}:1", "commas or semicolons separate the cells: save the table with tabs");
        else if (FirstQuoted(CellsOf(lines), file.StartsWith("lang/", StringComparison.Ordinal)) is { } cell)
            problems.Add(
                $"{file}:{cell.Line}",
                $"column {cell.Column} is in the quotes of a spreadsheet: save the table without text delimiters"
            );
    }

    static List<Cell> CellsOf(string[] lines)
    {
        var cells = new List<Cell>();
        foreach (var (index, line) in lines.Index())
        {
            string[] row = line.Split('\t');
            cells.AddRange(row.Select((text, column) => new Cell(text, row, index + 1, column + 1)));
        }
        return cells;
    }

    /// <summary>The first cell that a spreadsheet has put in quotes; null if there is none.</summary>
    static Cell? FirstQuoted(List<Cell> cells, bool areTranslations)
    {
        var others = cells.FindAll(cell => !(areTranslations ? IsTranslatedQuote(cell) : IsSpeech(cell)));
        foreach (var habit in habits)
            if (others.FindAll(habit) is [var first, ..] all && all.TrueForAll(IsInQuotes))
                return first;

        return cells.Find(IsQuoted);
    }

    /// <summary>Whether the cell may be in quotes because another cell of its row, the original, has quotes.</summary>
    static bool IsTranslatedQuote(Cell cell) =>
        IsInQuotes(cell) && Array.Exists(cell.Row, text => text != cell.Text && text.AsSpan().ContainsAny("“‘《「『"));

    /// <summary>
    /// Whether the cell may be a sentence that somebody says, with quotes of its own. Chinese has other quotes.
    /// </summary>
    static bool IsSpeech(Cell cell) => IsInQuotes(cell) && ".,!?…".Contains(cell.Text[^2]);

    static bool IsInQuotes(Cell cell) =>
        cell.Text is ['"', .. var inside, '"'] && !inside.Replace("\"\"", "").Contains('"');

    /// <summary>
    /// Whether the cell alone shows that a spreadsheet has put it in quotes. Spreadsheets do so if it contains quotes,
    /// which they double, and some also if it contains a comma. A text may have quotes of its own around it, so a comma
    /// only counts in parameters such as "304,0.3".
    /// </summary>
    static bool IsQuoted(Cell cell)
    {
        if (!IsInQuotes(cell))
            return false;

        string inside = cell.Text[1..^1];
        return inside.Contains("\"\"")
            || (inside.TrimEnd(',').Contains(',') && inside.All(one => one is > ' ' and <= '~'));
    }
}
