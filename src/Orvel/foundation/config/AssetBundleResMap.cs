namespace Orvel;

/// <summary>Loaded resources by their path.</summary>
public sealed class AssetBundleResMap
{
    public readonly Dictionary<string, EngineObject> mapRes = [];

    public EngineObject? GetResByPath(string path) => mapRes.GetValueOrDefault(path);
}
