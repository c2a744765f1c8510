namespace Orvel;

public partial class TechDeviceConf
{
    static TechDeviceConf? _inst;

    static TechDeviceConf() => StaticState.Register(() => _inst = null);

    public static TechDeviceConf Instatnce => _inst ??= new();
}
