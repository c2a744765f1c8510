using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// Writes the notices that the licences of a published program's packages ask for. Most come with the packages.
/// "parts.tsv" adds those of other people's work that a package contains but does not name.
/// </summary>
/// <param name="packages">The folder into which NuGet unpacks them.</param>
/// <param name="licences">
/// The folder with "parts.tsv", and with the text of each licence that packages only name.
/// </param>
sealed partial class Notices(string packages, string licences)
{
    public const string FileName = "NOTICES.txt";
    const string RuntimePack = "runtimepack.";

    readonly StringBuilder text = new("Software of others in this folder, with the notices of its licences.\n");
    readonly SortedSet<string> named = new(StringComparer.Ordinal);
    readonly List<string> missing = [];

    readonly ILookup<string, string[]> parts = File.ReadLines(Path.Combine(licences, "parts.tsv"))
        .Skip(1)
        .Select(line => line.Split('\t'))
        .ToLookup(cells => cells[0]);

    /// <summary>Returns what could not be found, a line for each thing.</summary>
    /// <param name="program">The published folder, with the list of its packages.</param>
    public IReadOnlyList<string> Write(string program)
    {
        string[] lists = Directory.GetFiles(program, "*.deps.json");
        if (lists.Length == 0)
            missing.Add($"all packages: {program} has no list of them");
        foreach (string list in lists)
        {
            JsonNode all = JsonNode.Parse(File.ReadAllText(list))!;
            var withNativeCode = all["targets"]!
                .AsObject()
                .SelectMany(target => target.Value!.AsObject())
                .Where(library => library.Value!["native"] != null)
                .Select(library => library.Key)
                .ToHashSet();
            foreach (var (library, about) in all["libraries"]!.AsObject())
                if ($"{about!["type"]}" != "project")
                    Add(library, withNativeCode.Contains(library));
        }
        foreach (string licence in named)
        {
            string file = Path.Combine(licences, licence + ".txt");
            if (File.Exists(file))
                text.Append($"\n==== The licence {licence}\n\n{File.ReadAllText(file)}");
            else
                missing.Add($"{file}: the text of a licence that a package names");
        }
        Files.Write(Path.Combine(program, FileName), Encoding.UTF8.GetBytes(text.ToString()));
        return missing;
    }

    /// <param name="library">"Name/version".</param>
    /// <param name="hasNativeCode">
    /// Whether the package has native code. Except in a runtime, that is taken for the work of others, so "parts.tsv"
    /// has to list the package.
    /// </param>
    void Add(string library, bool hasNativeCode)
    {
        string name = library.Split('/')[0];
        bool isRuntime = name.StartsWith(RuntimePack, StringComparison.Ordinal);
        string folder = Path.Combine(packages, library[(isRuntime ? RuntimePack.Length : 0)..].ToLowerInvariant());
        text.Append($"\n==== {library.Replace('/', ' ')}\n");
        if (!Directory.Exists(folder))
        {
            missing.Add($"{folder}: the package {library}");
            return;
        }

        string[] files = [.. Directory.GetFiles(folder).Where(file => NoticeName().IsMatch(Path.GetFileName(file)))];
        bool hasLicence = files.Any(file =>
            !Path.GetFileName(file).Contains("PARTY", StringComparison.OrdinalIgnoreCase)
        );
        foreach (string file in files.Order(StringComparer.Ordinal))
            text.Append($"\n{File.ReadAllText(file).ReplaceLineEndings("\n").TrimEnd()}\n");
        if (!hasLicence)
            hasLicence = AddNamed(folder);
        foreach (string[] part in parts[name])
            Add($"It contains {part[1]}. {part[2]}", part[3]);

        bool isListed = parts.Contains(name);
        if (!isListed && (!hasLicence || (hasNativeCode && !isRuntime)))
            missing.Add($"{licences}/parts.tsv: whose work {library} contains, and its licence");
    }

    /// <summary>Adds the licence that the package's description names; false if it names none.</summary>
    bool AddNamed(string folder)
    {
        XElement about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec")[0]).Root!.Elements().First();
        XElement? Find(string name) => about.Elements().FirstOrDefault(one => one.Name.LocalName == name);

        if (Find("license") is not { } licence)
            return false;

        if ((string?)licence.Attribute("type") == "file")
            text.Append($"\n{File.ReadAllText(Path.Combine(folder, licence.Value))}\n");
        else
            Add(Find("copyright")?.Value ?? $"Copyright {Find("authors")?.Value}", licence.Value);
        return true;
    }

    /// <param name="copyright">Whose work it is.</param>
    /// <param name="expression">Names of licences, as "Unlicense OR MIT".</param>
    void Add(string copyright, string expression)
    {
        text.Append($"\n{copyright}\nLicence: {expression}, below\n");
        named.UnionWith(LicenceName().Matches(expression).Select(found => found.Value));
    }

    [GeneratedRegex("^(LICEN[CS]E|COPYING|NOTICE|THIRD-?PARTY)", RegexOptions.IgnoreCase)]
    private static partial Regex NoticeName();

    [GeneratedRegex(@"\b(?!(?:OR|AND|WITH)\b)[A-Za-z0-9][A-Za-z0-9.+-]*")]
    private static partial Regex LicenceName();
}
