namespace Orvel;

/// <summary>Finds the templates of effects.</summary>
public sealed class EffectResourceMgr : BundleAndResourceMgr
{
    static EffectResourceMgr? s_Instance;

    static EffectResourceMgr() => StaticState.Register(() => s_Instance = null);

    public static EffectResourceMgr Instance => s_Instance ??= new();

    public EffectResourceMgr()
    {
        mMainResType = typeof(Node);
        sBundleDir = "effect/";
    }

    /// <summary>What has been found is kept, whatever the flag says.</summary>
    public Node? GetEffectPrefab(string? sFile, bool bKeepCache) => GetRes<Node>(sFile);

    protected override EngineObject? _LoadRes(string sFile)
    {
        if (!mapResIndex.TryGetValue(sFile, out var place))
            return BuiltIn.Load<Node>(sFile);

        var bundle = _GetAssetBundle(place.sBundle + ".bytes")?.bundle;
        if (bundle?.Load<Node>(place.sResName) is { } found)
            return found;

        LogMgr.LogError(
            LogMgr.LOG_FUNCTION,
            bundle == null
                ? "bundle cant be opened:" + place.sBundle
                : $"bundle cant be opened:{place.sBundle},{place.sResName}"
        );
        return null;
    }
}
