namespace Orvel;

/// <summary>Where the client keeps its files.</summary>
public static class VornPlatformUtils
{
    /// <summary>The folder of cached files; each version of the client has its own.</summary>
    public static string GetPersistPath() => $"{Files.Data}/{AppConfig.sVerForLocalDir}";

    /// <summary>The folder of the content that came with the program.</summary>
    public static string GetStreamingAssetsPath() => Files.Content;
}
