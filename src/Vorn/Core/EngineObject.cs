using System.Diagnostics.CodeAnalysis;

namespace Vorn;

/// <summary>What scripts, scenes and the game hold on to: nodes, components, bundles and assets. It can be destroyed.</summary>
public abstract class EngineObject
{
    internal bool Destroyed;
}

/// <summary>The one test for existence.</summary>
public static class Alive
{
    /// <summary>False for null and for what has been destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? o) => o is { Destroyed: false };
}
