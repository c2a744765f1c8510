using System.Reflection;

namespace Vorn;

/// <summary>Component classes by their short names, as object trees and scripts write them.</summary>
public static class ComponentTypes
{
    static Dictionary<string, Type>? byName;

    /// <summary>
    /// Finds a class by its name. If the game and the engine both have one, returns the game's. Null for an unknown
    /// name.
    /// </summary>
    public static Type? Find(string name) => (byName ??= Gather()).GetValueOrDefault(name);

    internal static void Reset() => byName = null;

    static Dictionary<string, Type> Gather()
    {
        var found = new Dictionary<string, Type>();
        Assembly[] assemblies = [.. Engine.Current?.Options.Components ?? [], typeof(Component).Assembly];
        foreach (var assembly in assemblies)
        foreach (var type in assembly.GetTypes())
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract)
                found.TryAdd(type.Name, type);
        return found;
    }
}
