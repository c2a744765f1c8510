namespace Vorn;

/// <summary>A stored scene: root objects, fog and light maps.</summary>
internal static class SceneFile
{
    /// <summary>What builds the scene of that name; null when there is none.</summary>
    internal static Action? Open(string name) => null;
}
