namespace Orvel;

/// <summary>
/// For developers: reads configuration again while the game runs, and chooses what is logged. Configuration texts are
/// dropped once they are read, so load their bundle again before a reload.
/// </summary>
public static class GlobalOP
{
    public static void ReloadAI()
    {
        AIParamMgr.Instance.ForceReload();
        LogMgr.Log(LogMgr.LOG_DEBUG, "Reload AI");
    }

    public static void ReloadAct()
    {
        PlayerActConfMgr.Instance.Reload();
        LogMgr.Log(LogMgr.LOG_DEBUG, "Reload Act");
    }

    public static void ReloadShoot()
    {
        ShootConfMgr.Instance().Reload();
        LogMgr.Log(LogMgr.LOG_DEBUG, "Reload Shoot");
    }

    public static void ReloadHitPro()
    {
        PlayerHitProMgr.Instance().Reload();
        LogMgr.Log(LogMgr.LOG_DEBUG, "Reload HitPro");
    }

    public static void LogShowAll() => LogMgr.SetFilter(uint.MaxValue, true);

    public static void LogHideAll() => LogMgr.SetFilter(uint.MaxValue, false);

    /// <summary>Logs only the categories whose bits are set, besides all warnings and errors.</summary>
    public static void LogShow(int filter)
    {
        LogHideAll();
        LogMgr.SetFilter((uint)filter, true);
    }
}
