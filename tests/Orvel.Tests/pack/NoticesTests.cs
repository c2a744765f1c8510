/*
 * Builds a tiny published game in a temporary folder, with a list of its libraries, a package
 * cache and a folder of licences, and has the notices written for it. The constructor lays out
 * what all tests share; Notice adds the table of parts, which differs from test to test, and
 * returns both the complaints and the text.
 */
using System.Text;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The notices of a published program, from packages that carry their licences in different ways.</summary>
public sealed class NoticesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orvel-notices-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    void Write(string file, string text) => Files.Write(Path.Combine(folder, file), Encoding.UTF8.GetBytes(text));

    public NoticesTests()
    {
        // Each library stands for one case: Filed has a licence file, Named only an expression,
        // Native a native library, Bare an empty licence, and Gone no folder at all.
        Write(
            "game/Game.deps.json",
            """
            { "targets": { "net/linux": { "Native/1.0": { "native": { "libtwo.so": {} } }, "Bare/1.0": {} } },
              "libraries": {
                "Game/1.0": { "type": "project" }, "Filed/1.0": { "type": "package" }, "Named/1.0": { "type": "package" },
                "Native/1.0": { "type": "package" }, "Bare/1.0": { "type": "package" }, "Gone/1.0": { "type": "package" },
                "runtimepack.Run/1.0": { "type": "runtimepack" } } }
            """
        );
        // The folders are in lower case although the list above has capitals, and
        // "runtimepack.Run" is looked for under "run".
        Write("packages/filed/1.0/License.md", "Whoever has this may eat it.");
        Write("packages/run/1.0/THIRD-PARTY-NOTICES.TXT", "Somebody helped.");
        foreach (string name in (string[])["filed", "run", "named", "native", "bare"])
        {
            // Of the two licences in the expression only MIT has a text below, so the notices can
            // quote MIT while Rare.txt is reported.
            string licence = name is "bare" ? "" : "<license type=\"expression\">Rare OR MIT</license>";
            Write(
                $"packages/{name}/1.0/{name}.nuspec",
                $"<package xmlns=\"n\"><metadata><authors>{name}'s maker</authors>{licence}</metadata></package>"
            );
        }
        Write("licences/MIT.txt", "Do as you like.");
    }

    /// <summary>Writes the notices, and returns what is missing for them.</summary>
    string[] Notice(string parts, out string notices)
    {
        // With empty parts the table has its header and no rows.
        Write("licences/parts.tsv", $"package\tpart\tcopyright\tlicence\n{parts}");
        string[] missing = [.. new Notices($"{folder}/packages", $"{folder}/licences").Write($"{folder}/game")];
        notices = File.ReadAllText($"{folder}/game/{Notices.FileName}");
        return missing;
    }

    [Fact]
    public void Every_package_is_noticed_or_named_as_missing()
    {
        string[] missing = Notice("", out string notices);
        string[] wanted =
        [
            "Whoever has this may eat it.",
            "Somebody helped.",
            "Copyright run's maker",
            "Copyright named's maker",
            "Do as you like.",
        ];
        Assert.All(wanted, text => Assert.Contains(text, notices));
        // Collection asks for exactly these four lines in this order, so a complaint about Filed,
        // Named or Run would fail here.
        Assert.Collection(
            missing,
            line => Assert.Contains("whose work Native/1.0 contains", line),
            line => Assert.Contains("whose work Bare/1.0 contains", line),
            line => Assert.Contains("Gone/1.0", line),
            line => Assert.Contains("Rare.txt", line)
        );
    }

    [Fact]
    public void Work_of_others_within_a_package_is_noticed_once_the_parts_name_it()
    {
        // The row's first cell matches the package by name without its version. Bare and Gone have
        // no row and may still be complained of.
        string[] missing = Notice("Native\tTwo\tCopyright two\tMIT\n", out string notices);
        Assert.DoesNotContain(missing, line => line.Contains("Native"));
        Assert.Contains("It contains Two. Copyright two", notices);
    }
}
