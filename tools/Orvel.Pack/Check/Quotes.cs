namespace Orvel.Packing;

/// <summary>
/// Tables in which a spreadsheet has put cells in quotes. The game takes these as part of the cell, so texts show them
/// and numbers are none. The first cell of a table is named, as the cause of whatever else is wrong there.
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
    /// Spreadsheets do so where a cell has quotes, which they double, and some where it has a comma. A text may stand in
    /// quotes of its own, so a comma only counts in parameters such as "304,0.3".
    /// </summary>
    static bool IsQuoted(string cell)
    {
        if (cell is not ['"', .. var inside, '"'] || inside.Replace("\"\"", "").Contains('"'))
            return false;

        return inside.Contains("\"\"")
            || (inside.TrimEnd(',').Contains(',') && inside.All(one => one is > ' ' and <= '~'));
    }
}
