namespace Orvel;

public partial class SysTimerConf : Singleton<SysTimerConf>
{
    public Config.EventTimer? mSysTimer;

    public partial class TimerRange
    {
        public int year;
        public int minute;
        public int life_minutes;
    }

    public partial struct TimerNumberDigit
    {
        public bool wildcard;
        public int v1;
        public int v2;
    }
}
