/*
 * Keeps server time from a single sync: SyncTime stores the server's second count, its zone offset
 * and the reading of Clock.Real, and CurServerTime adds the real time that has passed since. The
 * day, hour and date methods shift a time by nTimeZoneSeconds before they split it, so their
 * results are server-local. Until the first SyncTime, CurServerTime is just the rounded
 * Clock.Real, so check IsServerTimeValid before relying on it. A callback registered with
 * StaticState puts the three fields back to that state.
 */
namespace Orvel;

/// <summary>
/// The server's clock in seconds since 1970: the last time that the server sent, plus the time since then. Dates are in
/// the server's time zone.
/// </summary>
public static class GameTime
{
    const int Day = 86400;
    const int Hour = 3600;
    const int DefaultZone = 8 * Hour;

    public static int nLastSyncServerTime;
    public static int nTimeZoneSeconds = DefaultZone;
    public static float fAppTimeAtSync;

    static GameTime() =>
        StaticState.Register(() =>
        {
            nLastSyncServerTime = 0;
            fAppTimeAtSync = 0;
            nTimeZoneSeconds = DefaultZone;
        });

    public static void SyncTime(int nServerTime, int nGMTOffsetSec)
    {
        LogMgr.Log(LogMgr.LOG_DEVELOPER, $"SyncTime:{nServerTime},{nGMTOffsetSec}");
        nLastSyncServerTime = nServerTime;
        nTimeZoneSeconds = nGMTOffsetSec;
        fAppTimeAtSync = Clock.Real;
    }

    public static bool IsServerTimeValid() => nLastSyncServerTime != 0;

    public static int CurServerTime => nLastSyncServerTime + Num.Round(Clock.Real - fAppTimeAtSync);

    /// <summary>
    /// The sum is made as a long, since a time near int.MaxValue plus the zone would overflow. The
    /// result has the kind Utc, although its digits are server-local, so ToLocalTime would shift it
    /// a second time.
    /// </summary>
    public static DateTime GetDateTimeByTime32(int time32) =>
        DateTime.UnixEpoch.AddSeconds((long)time32 + nTimeZoneSeconds);

    public static DateTime GetDateTime(int yr, int mon, int mday, int hr, int min, int sec) =>
        new(yr, mon, mday, hr, min, sec);

    /// <summary>The day on which nTime falls, counted from 1970. Days begin nOffsetSecond after midnight.</summary>
    public static int GetDay(int nTime, int nOffsetSecond) =>
        (int)(((long)nTime + nTimeZoneSeconds - nOffsetSecond) / Day);

    /// <summary>
    /// With an nOffsetSecond of 18000 the day changes at 05:00 server time: 04:59 still counts as
    /// the day before.
    /// </summary>
    public static bool IsSameDay(int nTime1, int nTime2, int nOffsetSecond) =>
        GetDay(nTime1, nOffsetSecond) == GetDay(nTime2, nOffsetSecond);

    /// <summary>
    /// Whole hours since 1970 less the hours of the whole days: in the default zone 57600 becomes
    /// 86400, which gives 24 - 24 = 0.
    /// </summary>
    public static int GetHourInDay(int nTime) =>
        (int)(((long)nTime + nTimeZoneSeconds) / Hour - ((long)nTime + nTimeZoneSeconds) / Day * 24);

    public static DayOfWeek GetWeekDay(int nTime) => GetDateTimeByTime32(nTime).DayOfWeek;

    /// <summary>
    /// Seconds until this hour of the day begins. During the hour itself a negative number: the seconds since it began.
    /// </summary>
    public static int GetNextHourServerTimeLeftSecond(int hour)
    {
        if (hour is < 0 or > 23)
            return 0;

        var now = GetDateTimeByTime32(CurServerTime);
        int hours = hour - now.Hour;
        // An hour that is already past means tomorrow's. At 13:20:30, hour 12 gives 23 * 3600 -
        // 1230 = 81570, hour 15 gives 5970 and hour 13 gives -1230.
        if (hours < 0)
            hours += 24;
        return hours * Hour - now.Minute * 60 - now.Second;
    }

    public static DateTime GetDateTimeFirstMondayOfCurMonth(int time32) => FirstMonday(GetDateTimeByTime32(time32));

    public static DateTime GetDateTimeFirstMondayOfNextMonth(int time32) =>
        FirstMonday(GetDateTimeByTime32(time32).AddMonths(1));

    public static DateTime DateTimeAddDay(DateTime dt, int n) => dt.AddDays(n);

    public static DateTime DateTimeAddHour(DateTime dt, int n) => dt.AddHours(n);

    public static DateTime DateTimeAddMin(DateTime dt, int n) => dt.AddMinutes(n);

    /// <summary>Options: ShowToday, ShowSecond, SameDayHideDays, DiffDayHideHMS.</summary>
    public static string TimeToString(int time32, object? ofps)
    {
        var fps = FunctionParamSet.AutoConvertFrom(ofps);
        bool On(string option) => fps?.SafeI(option, 0) == 1;
        var at = GetDateTimeByTime32(time32);
        bool today = IsSameDay(time32, CurServerTime, 0);
        // SameDayHideDays wins over ShowToday when both are set.
        string date =
            today && On("SameDayHideDays") ? ""
            : today && On("ShowToday") ? "今天"
            : $"{at.Year}-{at.Month}-{at.Day}";
        if (!today && On("DiffDayHideHMS"))
            return date;

        return On("ShowSecond") ? $"{date} {at:HH:mm:ss}" : $"{date} {at:HH:mm}";
    }

    /// <summary>
    /// Gives the largest unit alone and drops the rest, so the order of the cases matters: 90000
    /// becomes one day, 5400 one hour.
    /// </summary>
    public static string FormatTimeSpanShort(int seconds, bool bShowSeconds) =>
        seconds switch
        {
            >= Day => $"{seconds / Day}天",
            >= Hour => $"{seconds / Hour}小时",
            < 60 when bShowSeconds => $"{seconds}秒",
            _ => $"{seconds / 60}分钟",
        };

    static DateTime FirstMonday(DateTime month)
    {
        var first = new DateTime(month.Year, month.Month, 1);
        // DayOfWeek counts from Sunday as 0, so a month that begins on a Sunday adds 1 day, on a
        // Monday 7 % 7 = 0, on a Tuesday 6.
        return first.AddDays((8 - (int)first.DayOfWeek) % 7);
    }
}
