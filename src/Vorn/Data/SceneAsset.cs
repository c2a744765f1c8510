namespace Vorn;

/// <summary>A stored scene. It makes new objects each time it is built.</summary>
internal sealed class SceneAsset(string name, Action build) : Asset
{
    internal Action Build { get; } = build;

    /// <summary>What builds the stored scene of that name; null when there is none.</summary>
    internal static Action? Find(string name) => BuiltIn.Load<SceneAsset>("Scene/" + name)?.Build;

    public override string ToString() => name;
}
