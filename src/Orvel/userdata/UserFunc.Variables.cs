namespace Orvel;

public static partial class UserFunc
{
    static GameVariable? System(int idx) => GameContext.mClient?.mSysVarList.FindByIdx(idx);

    public static GameVariable? GetVariable(int idx) => CurUser?.mVar.FindByIdx(idx);

    public static int GetVariableNum(int nType, int nDefault) => GetVariable(nType)?.src.Val32 ?? nDefault;

    public static long GetVariableNum64(int nType, long def) => GetVariable(nType)?.src.Val64 ?? def;

    public static string GetVariableString(int nType) => GetVariable(nType)?.src.Val.ToStringUtf8() ?? "";

    static bool IsOlder(GameVariable variable, GameVariable? reset) =>
        reset != null && variable.src.Stamp < reset.src.Stamp;

    /// <summary>The value of a daily counter; the default if it has not changed since the last daily reset.</summary>
    public static int GetVariableNumByDailyTimeStamp(int nType, int nDefault) =>
        GetVariable(nType) is { } own && !IsOlder(own, System(VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY))
            ? own.src.Val32
            : nDefault;

    /// <summary>
    /// Like <see cref="GetVariableNumByDailyTimeStamp"/>, but a change of the variable resetType also resets the
    /// counter.
    /// </summary>
    public static int GetVariableNumByResetAndSysTimeStamp(int nType, int resetType, int nDefault) =>
        GetVariable(nType) is { } own && !IsOlder(own, GetVariable(resetType))
            ? GetVariableNumByDailyTimeStamp(nType, nDefault)
            : nDefault;

    /// <summary>The player's own variable or that of the server, whichever is newer.</summary>
    public static GameVariable? GetLatestVariable(int idx)
    {
        GameVariable? own = GetVariable(idx);
        GameVariable? common = System(idx);
        return common == null || (own != null && own.src.Stamp > common.src.Stamp) ? own : common;
    }

    public static int GetTheLatestTimeStamp(int nType, int nDefault) => GetLatestVariable(nType)?.src.Stamp ?? nDefault;

    /// <summary>
    /// The value of the player's own variable or that of the server, whichever is newer. A 0 in the player's own
    /// variable is ignored if the server has the variable, too.
    /// </summary>
    public static int GetTheLatestVaribaleNum(int nType, int nDefault)
    {
        var latest = GetLatestVariable(nType);
        if (latest?.src.Val32 == 0 && System(nType) is { } common)
            latest = common;
        return latest?.src.Val32 ?? nDefault;
    }

    /// <summary>The value of a counter that each refresh of a shop resets to 0.</summary>
    public static int GetShopVariableNumByTimeStamp(int shopType, int idx) =>
        GetVariable(idx) is { } own && own.src.Stamp >= GetTheLatestTimeStamp(shopType + VARIABLE_SEGMENT_MALL_SEED, 0)
            ? own.src.Val32
            : 0;

    /// <summary>The value that the variable table gives for the player's VIP level.</summary>
    public static int GetVariableConfNumWVIP(int vidx, int nDefault)
    {
        var row =
            VariableConf.Instance.GetVariableByVarIdxAndVarVal(vidx, VARIABLE_USER_VIP, CurUser?.GetVIP() ?? 0)
            ?? VariableConf.Instance.GetVariableConfVarIdxIsZero(vidx);
        return row?.Val ?? nDefault;
    }

    /// <summary>
    /// The value that the variable table has for idx and varidx, from the last row whose VarVal is at most the value of
    /// the player's variable varidx.
    /// </summary>
    public static int GetVarRefValue(int idx, int varidx, int ret_default)
    {
        int value = GetVariableNum(varidx, 0);
        return VariableConf.Instance.GetVariableConfList(idx, varidx).FindLast(row => value >= row.VarVal)?.Val
            ?? ret_default;
    }

    /// <summary>
    /// The event's row for the next purchase of the day. <paramref name="arg_a"/> is the variable that counts the
    /// purchases.
    /// </summary>
    public static EventBaseRow? GetEventBaseByEvtAndArgA(int evt, int arg_a)
    {
        int times = GetVariableNumByDailyTimeStamp(arg_a, 0);
        return EventBaseConf.Instance.GetByEventAndArgAB(evt, arg_a, times);
    }
}
