using System.Text.RegularExpressions;

namespace Orvel.Tests;

/// <summary>The links of the README and the other pages.</summary>
public sealed partial class PagesTests
{
    static readonly string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    /// <summary>
    /// Finds the target of a relative link or picture, without its "#section". Targets with a scheme, such as "https:",
    /// do not match.
    /// </summary>
    [GeneratedRegex(@"\]\((?![a-z]+:)([^)#\s]+)")]
    private static partial Regex RelativeLink { get; }

    [Fact]
    public void Every_relative_link_leads_to_a_file_or_folder()
    {
        var withoutHidden = new EnumerationOptions(); // editors leave hidden files behind
        string[] pages =
        [
            .. Directory.GetFiles(root, "*.md", withoutHidden),
            .. Directory.GetFiles($"{root}/docs", "*.md", withoutHidden),
        ];
        var links = (
            from page in pages
            from link in RelativeLink.Matches(File.ReadAllText(page))
            select (Page: page, Target: link.Groups[1].Value)
        ).ToList();

        Assert.NotEmpty(links);
        Assert.All(
            links,
            link => Assert.True(Path.Exists(Path.Combine(Path.GetDirectoryName(link.Page)!, link.Target)))
        );
    }
}
