namespace Orvel;

/// <summary>For developers: reads configuration again while the game runs, and chooses what is logged.</summary>
public static class GlobalOP
{
    public static void ReloadAI() { }
    public static void ReloadAct() { }
    public static void ReloadShoot() { }
    public static void ReloadHitPro() { }

    public static void LogShowAll() => LogMgr.SetFilter(uint.MaxValue, true);
    public static void LogHideAll() => LogMgr.SetFilter(uint.MaxValue, false);
    public static void LogShow(int filter)
    {
        LogHideAll();
        LogMgr.SetFilter((uint)filter, true);
    }
}
