namespace Orvel.Packing;

/// <summary>One folder below "lang": files of lines "source, tab, translation", which become one bundle.</summary>
sealed class Language
{
    readonly Dictionary<string, string> rows = [];

    public Language(Sources sources, string name)
    {
        Name = name;
        foreach (string file in sources.Files($"lang/{name}", "*.tsv"))
        foreach (var (index, line) in sources.Text(file).ReplaceLineEndings("\n").Split('\n').Index())
            if (line.Trim() != "")
                Add($"{file}:{index + 1}", line);
        Table = new(rows);
    }

    public string Name { get; }
    public TranslationTable Table { get; }

    /// <summary>The faults of the files, each with its file and line.</summary>
    public List<(string Place, string What)> Faults { get; } = [];

    void Add(string place, string line)
    {
        if (line.Split('\t') is not [var source, var shown])
            Faults.Add((place, "a line is a text, one tab and its translation"));
        else if (shown.Contains(" |"))
            Faults.Add((place, "the game puts a space before each \"|\" by itself"));
        else if (!rows.TryAdd(source, shown) && rows[source] != shown)
            Faults.Add((place, $"\"{source}\" is already translated as \"{rows[source]}\""));
        else if (TranslationTable.PlaceWithoutValue(source, shown) is { } extra)
            Faults.Add((place, $"the translation has a {extra}, but \"{source}\" has none"));
    }

    /// <summary>The table in which the client looks up translations.</summary>
    public string DirectTranslation() =>
        "text\tshown\n" + string.Concat(rows.Select(row => $"{row.Key}\t{row.Value}\n"));

    /// <summary>The numbered texts in this language.</summary>
    public string GameLang(string original) =>
        string.Concat(
            from line in original.ReplaceLineEndings("\n").Split('\n')
            let cells = line.Split('\t')
            where cells.Length > 1
            select $"{cells[0]}\t{Table.Translate(cells[1])}\n"
        );
}
