namespace Vorn;

/// <summary>Files of the content folder, found without regard to case.</summary>
public static class ContentFiles
{
    /// <summary>A path like "Prefab/GameFramework", without ending.</summary>
    public static T? Load<T>(string path)
        where T : EngineObject => (T?)Load(path, typeof(T));

    public static EngineObject? Load(string path, Type kind) => Engine.Current?.Content.Load(path, kind);

    /// <summary>
    /// Reads a file that would load as a <see cref="TextAsset"/>, but does not keep it in memory. Null if there is
    /// none.
    /// </summary>
    public static byte[]? Read(string path) => Engine.Current?.Content.Find(path, typeof(TextAsset))?.ReadBytes();
}
