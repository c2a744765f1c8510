namespace Orvel;

/// <summary>Opens the bundles of sprite atlases by name and keeps them.</summary>
public sealed class AtlasCache : Singleton<AtlasCache>
{
    public readonly Dictionary<string, Bundle> mapBundle = [];
    public readonly Dictionary<string, Atlas> mAtlasCache = [];

    /// <summary>What cannot be loaded is tried again at the next call.</summary>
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

        // Like the file, the atlas is found in whatever case it is asked for.
        var all = new List<Atlas>();
        bundle.LoadAll(all);
        return all.Find(other => other.Name.Equals(sAtlasName, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Atlases come only from bundles.</summary>
    public Atlas? LoadAtlasFromResources(string sAtlasName) => null;

    /// <summary>Atlases in use stay.</summary>
    public void Clear()
    {
        mAtlasCache.Clear();
        foreach (var bundle in mapBundle.Values)
            bundle.Close();
        mapBundle.Clear();
    }
}
