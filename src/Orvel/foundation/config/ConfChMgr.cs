namespace Orvel;

/// <summary>The texts with the sound events.</summary>
public sealed class ConfChMgr() : ConfTextMgr("Config/ChannelConf/")
{
    static ConfChMgr? _inst;

    static ConfChMgr() => StaticState.Register(() => _inst = null);

    public static ConfChMgr Instance => _inst ??= new();
}
