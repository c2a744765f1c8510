using System.Diagnostics.CodeAnalysis;

namespace Vorn;

/// <summary>The one test for existence.</summary>
public static class Alive
{
    /// <summary>False for null and for what has been destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? o) => o is { Destroyed: false };
}
