namespace Orvel.Packing;

/// <summary>
/// Paths as the packer compares and reports them, the same on every system. Hidden files and folders are passed over,
/// and so are backups such as "a.lua~" and "#a.lua#": file managers and editors leave them behind.
/// </summary>
static class Places
{
    static readonly EnumerationOptions all = new() { IgnoreInaccessible = false };

    /// <summary>The files below a folder, at any depth.</summary>
    /// <exception cref="BrokenSource">A folder is out of reach.</exception>
    public static string[] Files(string folder, string pattern = "*") =>
        [
            .. List(folder, () => Directory.GetFiles(folder, pattern, all)).Where(file => !IsBackup(file)),
            .. Folders(folder).SelectMany(below => Files(below, pattern)),
        ];

    /// <summary>Only those directly in it.</summary>
    /// <exception cref="BrokenSource">The folder is out of reach.</exception>
    public static string[] Folders(string folder) => List(folder, () => Directory.GetDirectories(folder, "*", all));

    /// <summary>Where a file lies below a folder, with "/" between the names: "act/105.xml".</summary>
    public static string Of(string file, string below) =>
        Path.GetRelativePath(below, file).Replace(Path.DirectorySeparatorChar, '/');

    static bool IsBackup(string file) => Path.GetFileName(file) is [.., '~'] or ['#', .., '#'];

    static string[] List(string folder, Func<string[]> list)
    {
        try
        {
            return list();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new BrokenSource(folder, e);
        }
    }
}
