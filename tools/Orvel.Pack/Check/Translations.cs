using System.Text.RegularExpressions;

namespace Orvel.Packing;

/// <summary>Reports Chinese texts of the sources that lack a row in a language, and rows that are wrong.</summary>
sealed partial class Translations(Sources sources, Problems problems)
{
    const string NumberedTexts = "lang/GameLang.tsv";
    const string Skills = "table/SkillDetail.tsv";

    public void Run()
    {
        foreach (string name in sources.Folders("lang"))
            Check(new Language(sources, name));
    }

    void Check(Language language)
    {
        foreach (var (place, what) in language.Faults)
            problems.Add(place, what);

        var told = new HashSet<string>();
        foreach (string file in sources.Files("", "*"))
        foreach (string text in TextsOf(file))
            if (!IsTranslated(text, file, language.Table) && told.Add(text))
                problems.Add(file, $"lang/{language.Name} has no row for \"{text}\"");
    }

    /// <summary>
    /// The Chinese texts of a file that may be shown: those in quotes or cells, without comments and the headings of
    /// tables.
    /// </summary>
    IEnumerable<string> TextsOf(string file)
    {
        if (file == "ids.tsv" || (file.StartsWith("lang/", StringComparison.Ordinal) && file != NumberedTexts))
            return [];

        var texts = Path.GetExtension(file) switch
        {
            ".lua" => Quoted(LuaText(), file).Select(text => LuaFormatPlace().Replace(text, "1").Replace("%%", "%")),
            ".json" => Quoted(JsonText(), file).SelectMany(Unwrapped),
            ".xml" => Quoted(XmlText(), file).SelectMany(Unwrapped),
            ".tsv" or ".txt" => Cells(file).SelectMany(Unwrapped),
            _ => [],
        };
        return texts.Where(text => TranslationTable.HasChinese(text));
    }

    IEnumerable<string> Cells(string file)
    {
        bool hasHeadings = file.EndsWith(".tsv", StringComparison.Ordinal) && file != NumberedTexts;
        var cells = sources.Text(file).Split('\n').Skip(hasHeadings ? 1 : 0).SelectMany(line => line.Split('\t', '\r'));
        return file == Skills ? cells.Select(Filled) : cells;
    }

    /// <summary>
    /// The text of a skill as it is looked up in translations: up to the first "|", and with {0}, {1} for its numbers.
    /// </summary>
    static string Filled(string text)
    {
        int place = 0;
        return SkillNumber().Replace(text.Split('|')[0], _ => $"{{{place++}}}");
    }

    IEnumerable<string> Quoted(Regex form, string file) =>
        form.Matches(sources.Text(file)).Select(match => match.Groups["text"].Value);

    /// <summary>The texts inside a value that is a line of script, or parameters like "Title=…;Time=2".</summary>
    static IEnumerable<string> Unwrapped(string value)
    {
        if (QuotedInside().Matches(value) is { Count: > 0 } quoted)
            return quoted.Select(match => match.Groups["text"].Value);

        return value.Split(';').Select(piece => ParameterName().Replace(piece, ""));
    }

    static bool IsTranslated(string text, string file, TranslationTable table) =>
        !TranslationTable.HasChinese(table.Translate(text))
        || (Path.GetExtension(file) == ".lua" && table.IsPartOfARow(text));

    // A comment matches too, without a text, so that quotes inside it are skipped.
    [GeneratedRegex("""--.*|(?<quote>["'])(?<text>(\\.|[^\\\n])*?)\k<quote>""")]
    private static partial Regex LuaText();

    [GeneratedRegex("""//.*|"(?<text>(\\.|[^"\\])*)(")""")]
    private static partial Regex JsonText();

    [GeneratedRegex("""<!--[\s\S]*?-->|"(?<text>[^"]*)"|>(?<text>[^<>]+)(?=<)""")]
    private static partial Regex XmlText();

    [GeneratedRegex("""'(?<text>[^']*)'""")]
    private static partial Regex QuotedInside();

    [GeneratedRegex(@"^\$?[A-Za-z_]+=")]
    private static partial Regex ParameterName();

    /// <summary>What <see cref="SkillItem.GetDescWithDamage"/> replaces.</summary>
    [GeneratedRegex("#(?:dam|cd|v1|v2)#")]
    private static partial Regex SkillNumber();

    [GeneratedRegex(@"%[-+\d.]*[dsfg]")]
    private static partial Regex LuaFormatPlace();
}
