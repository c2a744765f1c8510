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

    /// <summary>The template of that name, or null. It is always cached, whatever the flag says.</summary>
    public Node? GetEffectPrefab(string? sFile, bool bKeepCache) => GetRes<Node>(sFile);

    /// <summary>
    /// Makes an effect of that name, but does not start it. Null when the template is missing or has no
    /// <see cref="EfObj"/>.
    /// </summary>
    public EfObj? SpawnEffect(string name, Vector3 pos, Quaternion rot)
    {
        if (GetEffectPrefab(name, false) is not { } template || Node.Spawn(template, pos, rot) is not { } made)
            return null;

        if (made.Get<EfObj>() is not { } effect)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"effect without EfObj:{name}");
            Engine.Destroy(made);
            return null;
        }
        made.Name = name;
        effect._GameObjectNameCached = name;
        return effect;
    }

    protected override EngineObject? _LoadRes(string sFile)
    {
        if (!mapResIndex.TryGetValue(sFile, out var place))
            return ContentFiles.Load<Node>(sFile);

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
