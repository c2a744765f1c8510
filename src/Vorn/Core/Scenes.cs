namespace Vorn;

/// <summary>The running scene and the look-ups in it.</summary>
public static class Scenes
{
    public static string ActiveName => Engine.Current?.SceneName ?? "";

    /// <summary>
    /// Raised after a scene change, with the name of the new scene. Its objects exist, but have had no step yet.
    /// </summary>
    public static event Action<string>? Loaded;

    internal static void RaiseLoaded(string name) => Report.Raise(Loaded, name, "Scenes.Loaded");

    internal static void Reset() => Loaded = null;

    /// <summary>
    /// Asks for a scene. It replaces the active one at the start of the next frame; the last request wins.
    /// </summary>
    public static void Load(string name) => Engine.Current?.WantScene(name);

    /// <summary>Whether a scene has been asked for, and the change to it has not begun yet.</summary>
    public static bool IsChanging => Engine.Current?.IsChangingScene == true;

    public static bool Exists(string name) => Engine.Current?.FindScene(name) is not null;

    /// <summary>Adds a scene that code builds. It overrides a stored one of the same name.</summary>
    public static void Define(string name, Action build) => Engine.Current?.DefineScene(name, build);

    public static Node? Find(string name, bool inactive = false)
    {
        if (Engine.Current is not { } engine)
            return null;

        for (int i = 0; i < engine.Roots.Count; i++)
            if (engine.Roots[i].FindNamed(name, inactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The first live node with that tag.</summary>
    public static Node? FindTagged(string tag)
    {
        if (Engine.Current is not { } engine)
            return null;

        for (int i = 0; i < engine.Roots.Count; i++)
            if (engine.Roots[i].FindTagged(tag) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Replaces the list's contents with the components of this type in the whole scene. Skips inactive nodes, unless
    /// <paramref name="inactive"/> is set.
    /// </summary>
    public static void All<T>(List<T> into, bool inactive = false)
        where T : class
    {
        into.Clear();
        if (Engine.Current is not { } engine)
            return;

        for (int i = 0; i < engine.Roots.Count; i++)
            if (!engine.Roots[i].Doomed)
                engine.Roots[i].AppendBelow(into, inactive);
    }

    public static void All(Type type, List<Component> into, bool inactive = false)
    {
        All<Component>(into, inactive);
        into.RemoveAll(component => !type.IsInstanceOfType(component));
    }

    /// <summary>Replaces the list's contents with the scene's roots, persistent ones included.</summary>
    public static void Roots(List<Node> into)
    {
        into.Clear();
        if (Engine.Current is not { } engine)
            return;

        for (int i = 0; i < engine.Roots.Count; i++)
            if (!engine.Roots[i].Doomed)
                into.Add(engine.Roots[i]);
    }
}
