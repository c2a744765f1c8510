using System.Text;

namespace Orvel;

/// <summary>
/// A log with which two runs of one battle could be compared. Its methods write nothing, and are kept for their
/// callers. Check the switches before building texts for them.
/// </summary>
public static class BattleLog
{
    public const int SYNCLOG_RECV = 1;
    public const int SYNCLOG_LOGIC = 2;

    public static bool bEnableSyncLog;
    public static bool bTempEnable = true;
    public static bool bEnablePerframeLog = true;
    public static readonly StringBuilder sbBattleLog = new();
    public static readonly StringBuilder sbSyncLog_Recv = new();
    public static readonly StringBuilder sbSyncLog_Logic = new();
    public static readonly StringBuilder sbSyncLog_Timing = new();

    static BattleLog() =>
        StaticState.Register(() => (bEnableSyncLog, bTempEnable, bEnablePerframeLog) = (false, true, true));

    public static void DoStart() { }

    public static void FlushToFile(string sFileSurfix) { }

    public static void LogRecv(string text) { }

    public static void LogPMove(long id, Vector3 v, string sReason) { }

    public static void LogPState(long id, int sparam, Vector3 pos, float face) { }

    public static void LogShoot(long id, Vector3 pos, int stid, float fTime, string sReason) { }

    public static void LogSkillChain(string msg, PlayerSkillChain chain) { }

    public static void LogUstate(string msg, Ustate us) { }

    public static void LogLogicClear() { }

    public static void LogCollision(string sMsg) { }

    public static void LogTiming(string text) { }

    public static void LogRandom(int rs, int ri, float v, string sReason) { }

    public static void LogSlip(long id, Vector3 slip, string sReason) { }

    public static void LogLogic(string text) { }

    public static void LogHitRes(PlayerHitResult result) { }

    public static void LogBattle(string sMsg) { }

    public static void LogHPChg(long id, float hp, float delta) { }

    /// <summary>Call this after taking a random number from the battle's stream.</summary>
    public static void LogDraw(float v, string sReason)
    {
        if (!bEnableSyncLog || RandomCached.InstInMode is not { } random)
            return;

        random.GetInternalState(out int seed, out int cursor);
        LogRandom(seed, cursor, v, sReason);
    }
}
