namespace Orvel;

public static partial class BattlePauseTimeMgr
{
    public static void Clear() { }
}
