namespace Orvel;

/// <summary>General configuration texts, read by name.</summary>
public sealed class ConfigMgr() : ConfTextMgr("Config/")
{
    static ConfigMgr? s_Instance;

    static ConfigMgr() => StaticState.Register(() => s_Instance = null);

    public static ConfigMgr Instance => s_Instance ??= new();
}
