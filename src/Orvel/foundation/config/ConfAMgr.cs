namespace Orvel;

/// <summary>The acts, one text a group.</summary>
public sealed class ConfAMgr() : ConfTextMgr("Config/Act/")
{
    static ConfAMgr? _inst;

    static ConfAMgr() => StaticState.Register(() => _inst = null);

    public static ConfAMgr Instance => _inst ??= new();
}
