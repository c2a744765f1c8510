/*
 * Walks one ranked list of the system's font faces and returns the first that has a glyph for the
 * character. Find builds the list on its first use, from the folders of the running platform, and
 * keeps it in a static field for later calls. Since List sorts the best rank to the front, the
 * first match is also the best one.
 */
using System.Text;

namespace Vorn;

/// <summary>Finds the best of the system's fonts that has a character.</summary>
static class FontFinder
{
    static List<FontFile>? files;
    static bool isOn = true;

    /// <summary>Tests switch it off to get the built-in widths on every machine.</summary>
    internal static bool IsOn
    {
        get => isOn;
        set
        {
            // The list of files stays as it is; only what Font holds is dropped, even if the value
            // is unchanged.
            isOn = value;
            Font.ForgetSystem();
        }
    }

    internal static FontFace? Find(Rune rune)
    {
        if (!isOn)
            return null;

        files ??= List(Folders());
        // Glyph 0 is the font format's mark for a missing character, so only a higher index
        // counts.
        for (int i = 0; i < files.Count; i++)
            if (files[i].MayHave(rune) && files[i].Face is { } face && face.GlyphOf(rune) > 0)
                return face;
        return null;
    }

    /// <summary>All faces in the folders, the best <see cref="FontRank"/> first.</summary>
    internal static List<FontFile> List(IEnumerable<string> folders)
    {
        var found = new List<FontFile>();
        foreach (string folder in folders)
            if (Directory.Exists(folder))
                foreach (
                    string path in Directory.EnumerateFiles(
                        folder,
                        "*",
                        new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }
                    )
                )
                    if (Path.GetExtension(path).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc" or ".otc")
                        FontFile.Read(path, found);
        // Sort is not stable, so path and index settle equal ranks: two such faces of one .ttc
        // share a path and go by index.
        found.Sort(
            (a, b) =>
                a.Rank.CompareTo(b.Rank) is not 0 and var better ? better
                : string.CompareOrdinal(a.Path, b.Path) is not 0 and var by ? by
                : a.Index.CompareTo(b.Index)
        );
        return found;
    }

    static IEnumerable<string> Folders()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (OperatingSystem.IsWindows())
            return
            [
                Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
                Path.Combine(home, "AppData/Local/Microsoft/Windows/Fonts"),
            ];
        if (OperatingSystem.IsMacOS())
            return ["/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts")];
        return
        [
            "/usr/share/fonts",
            "/usr/local/share/fonts",
            Path.Combine(home, ".fonts"),
            Path.Combine(home, ".local/share/fonts"),
        ];
    }
}
