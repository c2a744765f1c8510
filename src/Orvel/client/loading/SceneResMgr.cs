namespace Orvel;

/// <summary>Loads the models of scenes and of the things in them.</summary>
public sealed class SceneResMgr
{
    public const string SCENE_BUNDLE_DIR = "Scene/";
    public const string SCENEOBJ_BUNDLE_DIR = "sceneobj/";
    const string Ending = ".bytes";

    static SceneResMgr? s_Instance;

    readonly Dictionary<string, Bundle> mapBundle = [];
    readonly Dictionary<string, Node> mapScenePrefab = [];

    /// <summary>All assets of the base bundle, which stay loaded for the whole run.</summary>
    readonly List<EngineObject> arBaseRes = [];

    static SceneResMgr() => StaticState.Register(() => s_Instance = null);

    public static SceneResMgr Instance => s_Instance ??= new();

    public void LoadBaseBundle(Bundle ab)
    {
        arBaseRes.Clear();
        ab.LoadAll(arBaseRes);
    }

    /// <summary>A scene's model by "bundle/asset", or by one name for both.</summary>
    public Node? GetSceneRes(string? sFilePath)
    {
        if (string.IsNullOrEmpty(sFilePath))
            return null;
        if (mapScenePrefab.TryGetValue(sFilePath, out var known))
            return known;

        (string file, string asset) = sFilePath.Split('/') is [var first, var second]
            ? (first, second)
            : (sFilePath, sFilePath);
        if (!mapBundle.TryGetValue(file, out var bundle) || !bundle.IsAlive())
        {
            if (Open(SCENE_BUNDLE_DIR, file) is not { } opened)
                return null;

            mapBundle[file] = bundle = opened;
        }
        if (Model(bundle, file, asset) is not { } model)
            return null;

        return mapScenePrefab[sFilePath] = model;
    }

    /// <summary>
    /// The model of a scene object, from its own bundle. It is not kept here: each call loads it again.
    /// </summary>
    public Node? GetSceneObjRes(string? sFile)
    {
        if (string.IsNullOrEmpty(sFile))
            return null;

        if (Scenes.ActiveName == "PVE")
            LogMgr.LogOnce(LogMgr.LOG_DEBUG, $"{sFile} is loaded during a fight");
        if (Open(SCENEOBJ_BUNDLE_DIR, sFile) is not { } bundle)
            return null;

        var model = Model(bundle, sFile, sFile);
        bundle.Close();
        return model;
    }

    public void ClearRes()
    {
        mapScenePrefab.Clear();
        foreach (var bundle in mapBundle.Values)
            bundle.Close();
        mapBundle.Clear();
    }

    static Node? Model(Bundle bundle, string file, string asset)
    {
        var model = bundle.Load<Node>(asset);
        if (model == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"The bundle {file} has no model \"{asset}\"");
        return model;
    }

    static Bundle? Open(string folder, string name)
    {
        var bundle = BundleUtils.BundleFromFile(folder + name + Ending, false);
        if (bundle == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"Bundle cant be opened:{name}");
        return bundle;
    }
}
