namespace Orvel.Packing;

/// <summary>
/// Reports tables in which a spreadsheet has put cells in quotes. The game takes the quotes for a part of the cell, so
/// texts show them, and numbers cannot be read. Only the first such line of a table is reported, as the likely cause of
/// whatever else is wrong there.
/// </summary>
sealed class Quotes(Sources sources, Problems problems)
{
    public void Run()
    {
        foreach (string file in sources.Files("", "*.tsv"))
            Check(file);
    }

    void Check(string file)
    {
        foreach (var (index, line) in sources.Text(file).ReplaceLineEndings("\n").Split('\n').Index())
            if (Array.FindIndex(line.Split('\t'), IsQuoted) is >= 0 and var column)
            {
                problems.Add(
                    $"{file}:{index + 1}",
                    $"column {column + 1} is in the quotes of a spreadsheet: save the table without text delimiters"
                );
                return;
            }
    }

    /// <summary>
    /// Whether a spreadsheet has put the cell in quotes. Spreadsheets do so if it contains quotes, which they double,
    /// and some also if it contains a comma. A text may have quotes of its own around it, so a comma only counts in
    /// parameters such as "304,0.3".
    /// </summary>
    static bool IsQuoted(string cell)
    {
        if (cell is not ['"', .. var inside, '"'] || inside.Replace("\"\"", "").Contains('"'))
            return false;

        return inside.Contains("\"\"")
            || (inside.TrimEnd(',').Contains(',') && inside.All(one => one is > ' ' and <= '~'));
    }
}
