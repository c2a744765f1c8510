namespace Vorn;

/// <summary>Files of the content folder, found without regard to case.</summary>
public static class BuiltIn
{
    /// <summary>A path like "Prefab/GameFramework", without ending.</summary>
    public static T? Load<T>(string path)
        where T : EngineObject => (T?)Load(path, typeof(T));

    public static EngineObject? Load(string path, Type kind) => Engine.Current?.Content.Load(path, kind);
}
