using System.Diagnostics.CodeAnalysis;

namespace Vorn;

/// <summary>
/// Tests whether an engine object still exists; a comparison with null does not notice destroyed ones.
/// </summary>
public static class Alive
{
    /// <summary>False for null and for a destroyed object.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? o) => o is { Destroyed: false };
}
