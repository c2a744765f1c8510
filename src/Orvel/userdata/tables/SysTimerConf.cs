namespace Orvel;

/// <summary>The server's timed events. While one runs, a variable of the server holds when it began.</summary>
public sealed class SysTimerConf : Singleton<SysTimerConf>
{
    const int RunningVariable = 1160000000;

    /// <summary>When a timer runs.</summary>
    public sealed class TimerRange
    {
        public int year;
        public int minute;
        public TimerNumberDigit hour;
        public TimerNumberDigit day;
        public TimerNumberDigit month;
        public TimerNumberDigit week;
        public int life_minutes;
    }

    /// <summary>A part of a schedule: any value, or those from v1 to v2.</summary>
    public struct TimerNumberDigit
    {
        public bool wildcard;
        public int v1;
        public int v2;

        /// <summary>Reads "*", "8" or "8-10".</summary>
        public static TimerNumberDigit Parse(string text)
        {
            if (text == "*")
                return new() { wildcard = true };

            int dash = text.IndexOf('-');
            return dash > 0
                ? new() { v1 = GameUtils.String2Int(text[..dash]), v2 = GameUtils.String2Int(text[(dash + 1)..]) }
                : One(GameUtils.String2Int(text));
        }

        internal static TimerNumberDigit One(int v) => new() { v1 = v, v2 = v };
    }

    public Config.EventTimer? mSysTimer;

    public bool data_complete => mSysTimer != null;

    public void SetSysTimerConf(Config.EventTimer conf) => mSysTimer = conf;

    public int GetSysTimerBaseCount() => mSysTimer?.Item.Count ?? 0;

    public EventTimerRow? GetSysTimerByIdx(int nIdx) =>
        (uint)nIdx < (uint)GetSysTimerBaseCount() ? mSysTimer!.Item[nIdx] : null;

    public EventTimerRow? FindSysTimerBase(int idx) => ProtoUtils.RepeatedFind(mSysTimer?.Item, row => row.Idx == idx);

    /// <summary>The timers whose extra arguments are this text, or contain it with a semicolon behind it.</summary>
    public List<EventTimerRow> GetSysTimerByExtParams(string sExtMatch) =>
        ProtoUtils.RepeatedFindAll(
            mSysTimer?.Item,
            row => row.ExtArg == sExtMatch || row.ExtArg.Contains(sExtMatch + ";", StringComparison.Ordinal)
        );

    public TimerRange? GetTimerConfByIdx(int idx) =>
        FindSysTimerBase(idx) is { } row ? GetTimerConfBySysTimerConf(row) : null;

    /// <summary>
    /// Reads the timer's schedule: minute, hour, day, month and day of the week, with spaces between. An empty range
    /// for any other text.
    /// </summary>
    public TimerRange GetTimerConfBySysTimerConf(EventTimerRow row) =>
        row.Spec.Split(' ') is [var minute, var hour, var day, var month, var week]
            ? new()
            {
                minute = GameUtils.String2Int(minute),
                hour = TimerNumberDigit.Parse(hour),
                day = TimerNumberDigit.Parse(day),
                month = TimerNumberDigit.Parse(month),
                week = TimerNumberDigit.Parse(week),
                life_minutes = row.Life,
            }
            : new();

    /// <summary>The date and time at which a running timer began.</summary>
    public TimerRange GetTiemrConfByVar(int idx)
    {
        var range = new TimerRange { life_minutes = FindSysTimerBase(idx)?.Life ?? 0 };
        if (StartOf(idx) is not { } start)
            return range;

        range.year = start.Year;
        range.minute = start.Minute;
        range.month = TimerNumberDigit.One(start.Month);
        range.day = TimerNumberDigit.One(start.Day);
        range.hour = TimerNumberDigit.One(start.Hour);
        return range;
    }

    /// <summary>Seconds that the timer has left, negative once it is over; 0 when it does not run.</summary>
    public int GetTimeLeftByIdx(int idx)
    {
        if (StartOf(idx) is not { } start || FindSysTimerBase(idx) is not { } row)
            return 0;

        var now = GameTime.GetDateTimeByTime32(GameTime.CurServerTime);
        return start > now ? 0 : (int)(start.AddMinutes(row.Life) - now).TotalSeconds;
    }

    static DateTime? StartOf(int idx) =>
        GameModule.SysVarList?.FindByIdx(idx + RunningVariable) is { src: { Val32: 1 } running }
            ? GameTime.GetDateTimeByTime32((int)running.Val64)
            : null;
}
