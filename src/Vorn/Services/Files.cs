namespace Vorn;

/// <summary>The two folders of the program, and safe ways into them.</summary>
public static class Files
{
    /// <summary>Private, writable, kept between runs.</summary>
    public static string Data => "";
    public static string Content => "";
    /// <summary>The full path, or null for a name that leaves its root.</summary>
    public static string? Inside(string root, string name) => null;
    /// <summary>Writes beside the target, then takes its place.</summary>
    public static void Write(string path, byte[] bytes) { }
}
