namespace Vorn;

/// <summary>A stored scene. It makes new objects each time it is built.</summary>
public sealed class SceneAsset : Asset
{
    readonly string name;

    internal SceneAsset(string name, Action build)
    {
        this.name = name;
        Build = build;
    }

    internal Action Build { get; }

    /// <summary>The action that builds the stored scene of that name; null if there is none.</summary>
    internal static Action? Find(string name) => ContentFiles.Load<SceneAsset>("Scene/" + name)?.Build;

    public override string ToString() => name;
}
