namespace Orvel;

/// <summary>Opens the bundles of sprite atlases by name and keeps them.</summary>
public sealed class AtlasCache : Singleton<AtlasCache>
{
    public readonly Dictionary<string, Bundle> mapBundle = [];
    public readonly Dictionary<string, Atlas> mAtlasCache = [];

    /// <summary>Null if the atlas cannot be loaded. The next call then tries again.</summary>
    public Atlas? GetAtlas(string sAtlasName)
    {
        if (mAtlasCache.TryGetValue(sAtlasName, out var known) && known.IsAlive())
            return known;
        if (LoadAtlasFromBundle(sAtlasName) is not { } loaded)
            return null;
        return mAtlasCache[sAtlasName] = loaded;
    }

    public Bundle? LoadBundle(string name)
    {
        name = name.ToLowerInvariant();
        if (mapBundle.TryGetValue(name, out var known) && known.IsAlive())
            return known;

        mapBundle.Remove(name);
        if (BundleUtils.BundleFromFile($"atlas/atlas{name}.bytes", false) is not { } opened)
            return null;

        return mapBundle[name] = opened;
    }

    public Atlas? LoadAtlasFromBundle(string sAtlasName)
    {
        if (LoadBundle(sAtlasName) is not { } bundle)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEBUG, "Bundle cant be opened:" + sAtlasName);
            return null;
        }
        if (bundle.Load<Atlas>(sAtlasName) is { } atlas)
            return atlas;

        // The file was found regardless of the name's case, so the atlas is, too.
        var all = new List<Atlas>();
        bundle.LoadAll(all);
        return all.Find(other => other.Name.Equals(sAtlasName, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Null, as atlases come only from bundles.</summary>
    public Atlas? LoadAtlasFromResources(string sAtlasName) => null;

    /// <summary>Closes all bundles and forgets their atlases. Atlases in use stay.</summary>
    public void Clear()
    {
        mAtlasCache.Clear();
        foreach (var bundle in mapBundle.Values)
            bundle.Close();
        mapBundle.Clear();
    }
}
