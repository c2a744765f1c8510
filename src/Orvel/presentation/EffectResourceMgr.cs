/*
 * Shares one instance, created on first use; the static constructor gives StaticState a callback
 * that drops it, and the next access creates another.
 */
namespace Orvel;

/// <summary>Finds the templates of effects.</summary>
public partial class EffectResourceMgr : BundleAndResourceMgr
{
    static EffectResourceMgr? s_Instance;

    static EffectResourceMgr() => StaticState.Register(() => s_Instance = null);

    public static EffectResourceMgr Instance => s_Instance ??= new();

    public Node? GetEffectPrefab(string sFile, bool bKeepCache) => null;
}
