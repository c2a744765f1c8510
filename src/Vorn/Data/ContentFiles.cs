namespace Vorn;

/// <summary>Files of the content folder, found without regard to case.</summary>
public static class ContentFiles
{
    /// <summary>A path like "Prefab/GameFramework", without ending.</summary>
    public static T? Load<T>(string path)
        where T : EngineObject => (T?)Load(path, typeof(T));

    public static EngineObject? Load(string path, Type kind) => Engine.Current?.Content.Load(path, kind);

    /// <summary>The bytes of a file that would load as a text, without keeping them; null when there is none.</summary>
    public static byte[]? Read(string path) => Engine.Current?.Content.Find(path, typeof(TextAsset))?.ReadBytes();
}
