namespace Orvel;

public static partial class PVEBossUtils
{
}
