namespace Orvel;

/// <summary>
/// Base of the managers for one kind of resource: an index that says which bundle holds what, the open bundles, and
/// what was loaded from them.
/// </summary>
public class BundleAndResourceMgr
{
    public sealed class BundleCached(Bundle bundle)
    {
        public readonly Bundle bundle = bundle;

        /// <summary>The value of <see cref="Lobby.nEnterLobbyTimes"/> when the bundle was last asked for.</summary>
        public int nLastVisitedHomeJumps = Lobby.nEnterLobbyTimes;
    }

    public sealed record ResIndexItem(string sBundle, string sResName);

    public readonly record struct ResNode(EngineObject res, int nLastVisitedHomeJumps);

    public Type mMainResType = typeof(EngineObject);

    /// <summary>Folder of the bundles, with a "/" at its end.</summary>
    public string sBundleDir = "";
    public string sResourcesDir = "";
    protected readonly Dictionary<string, BundleCached> mapBundleCache = [];
    protected readonly Dictionary<string, ResIndexItem> mapResIndex = [];
    protected readonly Dictionary<string, ResNode> mapRes = [];

    /// <summary>All assets of the base bundle, which stay loaded for the whole run.</summary>
    EngineObject[]? arBaseRes;
    readonly List<string> lstRemoveK = [];

    /// <summary>Keeps all that is in the bundle; its last text is the index.</summary>
    public void LoadBaseBundle(Bundle ab)
    {
        var all = new List<EngineObject>();
        ab.LoadAll(all);
        arBaseRes = [.. all];
        if (Array.FindLast(arBaseRes, asset => asset is TextAsset) is TextAsset index)
            _LoadIndexConf(index);
    }

    public bool IsBaseBundleLoaded() => arBaseRes != null;

    /// <summary>
    /// Reads lines of index, bundle and resource, with tabs between. Lines that begin with "##" are comments.
    /// </summary>
    public void _LoadIndexConf(TextAsset ta)
    {
        var reader = new StringReader(ta.Text);
        while (reader.ReadLine() is { } line)
        {
            bool isComment = line.StartsWith("##", StringComparison.Ordinal);
            if (!isComment && line.Split('\t') is [var index, var bundle, var name])
                mapResIndex[index] = new(bundle, name);
        }
    }

    /// <summary>
    /// Adds a resource to the index, with the bundle that holds it. An entry that is there already stays.
    /// </summary>
    public void AppendResIndex(string sIndex, string sBundle, string sResName) =>
        mapResIndex.TryAdd(sIndex, new(sBundle, sResName));

    public BundleCached? _GetAssetBundle(string sName)
    {
        if (mapBundleCache.TryGetValue(sName, out var held))
        {
            held.nLastVisitedHomeJumps = Lobby.nEnterLobbyTimes;
            return held;
        }
        if (BundleUtils.BundleFromFile(sBundleDir + sName, false) is not { } bundle)
            return null;

        return mapBundleCache[sName] = new(bundle);
    }

    /// <summary>
    /// The resource of that name, which is loaded at its first use and then kept. It counts as used in this visit of
    /// the lobby. A missing one is looked for again at each call.
    /// </summary>
    protected T? GetRes<T>(string? sFile)
        where T : EngineObject
    {
        if (string.IsNullOrEmpty(sFile))
            return null;

        var res = mapRes.TryGetValue(sFile, out var held) ? held.res : _LoadRes(sFile);
        if (res != null)
            mapRes[sFile] = new(res, Lobby.nEnterLobbyTimes);
        return res as T;
    }

    protected virtual EngineObject? _LoadRes(string sFile) => null;

    public bool CheckResInCache(string? sFile) => !string.IsNullOrEmpty(sFile) && mapRes.ContainsKey(sFile);

    /// <summary>
    /// Forgets the resources and closes the bundles that were last needed when
    /// <see cref="Lobby.nEnterLobbyTimes"/> had this value or a lower one.
    /// </summary>
    public virtual void ClearResByMaxJumpNumber(int nJumpNum)
    {
        foreach (var (name, node) in mapRes)
            if (node.nLastVisitedHomeJumps <= nJumpNum)
                lstRemoveK.Add(name);
        foreach (string name in lstRemoveK)
            mapRes.Remove(name);
        LogMgr.Log(
            LogMgr.LOG_DEVELOPER,
            $"ClearResByMaxJumpNumber remain={mapRes.Count},release={lstRemoveK.Count},jumpnum={nJumpNum}"
        );

        lstRemoveK.Clear();
        foreach (var (name, held) in mapBundleCache)
            if (held.nLastVisitedHomeJumps <= nJumpNum)
                lstRemoveK.Add(name);
        foreach (string name in lstRemoveK)
        {
            mapBundleCache[name].bundle.Close();
            mapBundleCache.Remove(name);
        }
        LogMgr.Log(
            LogMgr.LOG_DEVELOPER,
            $"ClearBundles remain release={lstRemoveK.Count},remain={mapBundleCache.Count}"
        );
        lstRemoveK.Clear();
    }

    public void ReleaseAllBundles()
    {
        foreach (var held in mapBundleCache.Values)
            held.bundle.Close();
        mapBundleCache.Clear();
    }

    /// <summary>An asset from a bundle that is opened only for it; null when either is missing.</summary>
    protected static T? FromBundle<T>(string file, string name)
        where T : EngineObject
    {
        if (BundleUtils.BundleFromFile(file, false) is not { } bundle)
            return null;

        var found = bundle.Load<T>(name);
        bundle.Close();
        return found;
    }
}
