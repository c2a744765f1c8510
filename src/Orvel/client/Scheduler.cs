namespace Orvel;

/// <summary>Calls back once after a delay, on the main thread. A run cannot be called off.</summary>
public sealed class Scheduler : Singleton<Scheduler>
{
    public delegate void CBScheduleOK(string param);

    public sealed class ScheduleRun
    {
        public float fTimeRemain;
        public CBScheduleOK? func;
        public string param = "";
    }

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

    /// <summary>What a callback schedules is counted in the same update.</summary>
    public void DoUpdate(float fTime)
    {
        for (int i = 0; i < lstRun.Count; i++)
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
        for (int i = lstRun.Count - 1; i >= 0; i--)
            if (lstRun[i].fTimeRemain <= 0)
                lstRun.RemoveAt(i);
    }
}
