/*
 * Makes its shared instance on first use; the callback registered with StaticState drops it, so
 * that the next use makes a new one.
 */
namespace Orvel;

public partial class AIParamMgr
{
    public void ForceReload() { }

    static AIParamMgr? _inst;

    static AIParamMgr() => StaticState.Register(() => _inst = null);

    public static AIParamMgr Instance => _inst ??= new();
    public AIParam? Find(string name) => null;
}
