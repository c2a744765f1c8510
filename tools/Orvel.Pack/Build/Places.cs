namespace Orvel.Packing;

/// <summary>Paths as the packer compares and reports them, the same on every system.</summary>
static class Places
{
    /// <summary>Where a file lies below a folder, with "/" between the names: "act/105.xml".</summary>
    public static string Of(string file, string below) =>
        Path.GetRelativePath(below, file).Replace(Path.DirectorySeparatorChar, '/');
}
