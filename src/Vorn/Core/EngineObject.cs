namespace Vorn;

/// <summary>
/// The base of nodes, components, bundles and assets: they can be destroyed while others still hold on to them.
/// </summary>
public abstract class EngineObject
{
    /// <summary>The object has been destroyed. Its last values can still be read.</summary>
    internal bool Destroyed;

    /// <summary>
    /// Destruction has been asked for. Searches such as <see cref="Scenes.Find"/> skip the object, even while it is
    /// still alive.
    /// </summary>
    internal bool Doomed;

    /// <summary>
    /// Carries the destruction out. Only the engine calls it; others call <see cref="Engine.Destroy"/>.
    /// </summary>
    internal virtual void EndLife() => Destroyed = true;
}
