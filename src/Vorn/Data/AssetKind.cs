namespace Vorn;

/// <summary>How files of one ending become assets.</summary>
/// <param name="Ending">With its dot, lower case.</param>
/// <param name="Gives">
/// The kinds of assets that come out of such a file; a model file gives nodes, clips and meshes.
/// </param>
/// <param name="AnyThread">
/// The reader looks at nothing but the file, so <see cref="Bundle.LoadLater"/> may run it on another thread.
/// </param>
/// <param name="Read">
/// Adds what it made. It may throw, for example if the file is damaged; the caller logs that with the file's place.
/// </param>
internal sealed record AssetKind(
    string Ending,
    Type[] Gives,
    bool AnyThread,
    Action<AssetFile, List<EngineObject>> Read
)
{
    internal bool Fits(Type wanted) => Array.Exists(Gives, wanted.IsAssignableFrom);
}
