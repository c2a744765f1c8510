namespace Orvel;

public partial class MPRegenConfMgr
{
    static MPRegenConfMgr? _inst;

    static MPRegenConfMgr() => StaticState.Register(() => _inst = null);

    public static MPRegenConfMgr Instance => _inst ??= new();

    public float fRegenByTime;
    public float fRegenByBeHit;
}
