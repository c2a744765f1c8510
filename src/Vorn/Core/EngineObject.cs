namespace Vorn;

/// <summary>
/// What scripts, scenes and the game hold on to: nodes, components, bundles and assets. It can be destroyed.
/// </summary>
public abstract class EngineObject
{
    /// <summary>Gone for good; the object still answers with its last values.</summary>
    internal bool Destroyed;

    /// <summary>Destruction was asked for in this frame: alive, but no longer found by look-ups.</summary>
    internal bool Doomed;

    /// <summary>Carries the destruction out.</summary>
    internal virtual void EndLife() => Destroyed = true;
}
