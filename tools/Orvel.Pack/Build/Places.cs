namespace Orvel.Packing;

/// <summary>
/// Paths as the packer compares and reports them, the same on every system. Hidden files and folders are skipped, and
/// so are backups such as "a.lua~" and "#a.lua#", which file managers and editors leave behind.
/// </summary>
static class Places
{
    static readonly EnumerationOptions deep = new() { RecurseSubdirectories = true };
    static readonly EnumerationOptions flat = new();

    /// <summary>The files below a folder, at any depth.</summary>
    public static string[] Files(string folder, string pattern = "*") =>
        [.. Directory.GetFiles(folder, pattern, deep).Where(file => !IsBackup(file))];

    /// <summary>The folders directly in a folder.</summary>
    public static string[] Folders(string folder) => Directory.GetDirectories(folder, "*", flat);

    /// <summary>Where a file lies below a folder, with "/" between the names: "act/105.xml".</summary>
    public static string Of(string file, string below) =>
        Path.GetRelativePath(below, file).Replace(Path.DirectorySeparatorChar, '/');

    static bool IsBackup(string file) => Path.GetFileName(file) is [.., '~'] or ['#', .., '#'];
}
