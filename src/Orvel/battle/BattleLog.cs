namespace Orvel;

/// <summary>The log by which two runs of one fight are compared. Whoever writes to it looks at the switch first; nothing is kept yet.</summary>
public static partial class BattleLog
{
    public static bool bEnableSyncLog;

    static BattleLog() => StaticState.Register(() => bEnableSyncLog = false);

    public static void LogPMove(long id, Vector3 v, string sReason) { }
    public static void LogSkillChain(string msg, PlayerSkillChain chain) { }
    public static void LogRandom(int rs, int ri, float v, string sReason) { }

    public static void LogLogic(string text) { }
    public static void LogHPChg(long id, float hp, float delta) { }
}
