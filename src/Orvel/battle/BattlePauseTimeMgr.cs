namespace Orvel;

public static partial class BattlePauseTimeMgr
{
}
