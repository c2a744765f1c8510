namespace Orvel;

/// <summary>Calls a function once after a delay, on the main thread. A scheduled call cannot be cancelled.</summary>
public sealed class Scheduler : Singleton<Scheduler>
{
    public delegate void CBScheduleOK(string param);

    public sealed class ScheduleRun
    {
        public float fTimeRemain;
        public CBScheduleOK? func;
        public string param = "";
    }

    /// <summary>
    /// At most this many calls that are scheduled during an update take part in it. The others wait for the next
    /// update, since a callback may schedule itself again and again.
    /// </summary>
    const int MostJoining = 100;

    readonly List<ScheduleRun> lstRun = [];

    public void Schedule(float fTime, string param, CBScheduleOK? func) =>
        lstRun.Add(
            new()
            {
                fTimeRemain = fTime,
                param = param,
                func = func,
            }
        );

    /// <summary>
    /// Makes the calls that are due. If a callback schedules another call, the delay of that call begins to count down
    /// in the same update, within the limit of <see cref="MostJoining"/>.
    /// </summary>
    public void DoUpdate(float fTime)
    {
        int most = lstRun.Count + MostJoining;
        int i = 0;
        for (; i < lstRun.Count && i < most; i++)
        {
            var run = lstRun[i];
            run.fTimeRemain -= fTime;
            if (run.fTimeRemain > 0 || run.func is not { } call)
                continue;

            run.func = null;
            try
            {
                call(run.param);
            }
            catch (Exception e)
            {
                LogMgr.LogException(e);
            }
        }
        while (--i >= 0)
            if (lstRun[i].fTimeRemain <= 0)
                lstRun.RemoveAt(i);
    }
}
