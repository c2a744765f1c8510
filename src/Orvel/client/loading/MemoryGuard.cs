/*
 * Passes each event by name to a script function under MemoryGuardLua; Init hooks the engine's
 * low-memory event before telling the scripts.
 */
namespace Orvel;

/// <summary>Frees memory, and notifies the scripts when memory runs short.</summary>
public static class MemoryGuard
{
    public static void Init()
    {
        Engine.LowMemory += OnLowMemoryCallback;
        Tell("Init");
    }

    public static void OnLowMemoryCallback() => Tell("OnLowMemoryCallback");

    public static void GCAtChangeScene()
    {
        // Scripts hear first, so references they drop can go below.
        Tell("GCAtChangeScene");
        ScriptMgr.Instance.GabbageCollect();
        Assets.DropUnused();
        GC.Collect();
    }

    static void Tell(string what) =>
        ScriptMgr.Instance.ScriptStaticCall("MemoryGuardLua." + what, ScriptUtils.GetParams0());
}
