namespace Orvel;

/// <summary>The texts with the acts, one for each act group.</summary>
public sealed class ConfAMgr() : ConfTextMgr("Config/Act/")
{
    static ConfAMgr? _inst;

    static ConfAMgr() => StaticState.Register(() => _inst = null);

    public static ConfAMgr Instance => _inst ??= new();
}
