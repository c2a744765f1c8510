namespace Orvel;

public static partial class ConfigMgrInterface
{
}
