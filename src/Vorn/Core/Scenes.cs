namespace Vorn;

/// <summary>The running scene and the look-ups in it.</summary>
public static class Scenes
{
    public static string ActiveName { get; internal set; } = "";
    public static event Action<string>? Loaded;
    internal static void RaiseLoaded(string name) => Loaded?.Invoke(name);
    /// <summary>Notes the wish; the swap comes at the start of the next frame.</summary>
    public static void Load(string name) { }
    public static Node? Find(string name, bool inactive = false) => null;
    public static Node? FindTagged(string tag) => null;
    public static void All<T>(List<T> into, bool inactive = false) where T : class { }
    public static void All(Type type, List<Component> into, bool inactive = false) { }
    /// <summary>The nodes at the top of the tree, persistent ones included.</summary>
    public static void Roots(List<Node> into) { }
}
