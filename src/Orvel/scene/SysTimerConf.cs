using Vorn.Lua;

namespace Orvel;

/// <summary>The server's timed events.</summary>
[Script]
public sealed partial class SysTimerConf : Singleton<SysTimerConf>
{
    /// <summary>When a timer runs.</summary>
    public partial class TimerRange
    {
        public int year, minute, life_minutes;
        public TimerNumberDigit hour, day, month, week;
    }

    /// <summary>A part of a schedule: any value, or those from v1 to v2.</summary>
    public partial struct TimerNumberDigit
    {
        public bool wildcard;
        public int v1, v2;
    }

    public Config.EventTimer? mSysTimer;

    public bool data_complete => mSysTimer != null;
    public void SetSysTimerConf(Config.EventTimer conf) => mSysTimer = conf;
    public int GetSysTimerBaseCount() => mSysTimer?.Item.Count ?? 0;
    public EventTimerRow? GetSysTimerByIdx(int nIdx) => (uint)nIdx < (uint)GetSysTimerBaseCount() ? mSysTimer!.Item[nIdx] : null;
    public EventTimerRow? FindSysTimerBase(int idx) => ProtoUtils.RepeatedFind(mSysTimer?.Item, row => row.Idx == idx);
}
