namespace Orvel;

/// <summary>The log by which two runs of one fight are compared. Whoever writes to it looks at the switch first; nothing is kept yet.</summary>
public static partial class BattleLog
{
    public static bool bEnableSyncLog;

    static BattleLog() => StaticState.Register(() => bEnableSyncLog = false);

    public static void LogPMove(long id, Vector3 v, string sReason) { }
    public static void LogSkillChain(string msg, PlayerSkillChain chain) { }
    public static void LogRandom(int rs, int ri, float v, string sReason) { }

    /// <summary>A value that was just drawn from the stream of the fight.</summary>
    public static void LogDraw(float v, string sReason)
    {
        if (!bEnableSyncLog || RandomCached.InstInMode is not { } random) return;
        random.GetInternalState(out int seed, out int cursor);
        LogRandom(seed, cursor, v, sReason);
    }

    public static void LogUstate(string msg, Ustate us) { }
    public static void LogLogic(string text) { }
    public static void LogHPChg(long id, float hp, float delta) { }
}
