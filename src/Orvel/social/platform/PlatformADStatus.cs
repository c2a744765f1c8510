using System.Collections.Concurrent;

namespace Orvel;

/// <summary>
/// Queues the callbacks of the advertisement service, which may come on any thread, and passes them to the scripts once
/// a frame.
/// </summary>
public static class PlatformADStatus
{
    public static volatile bool bIsADShowing;
    public static volatile bool bIsADSucc;
    static readonly ConcurrentQueue<PlatformADEvent> lstEv = new();

    static PlatformADStatus() =>
        StaticState.Register(() =>
        {
            bIsADShowing = false;
            bIsADSucc = false;
            lstEv.Clear();
        });

    public static string Status => $"PlatformADStatus:{bIsADShowing},{bIsADSucc},{lstEv.Count}";

    public static void OnAdShow(string sParam)
    {
        bIsADShowing = true;
        bIsADSucc = false;
        lstEv.Enqueue(new(ePlatformADEvent.show));
    }

    public static void OnAdHide(string sParam)
    {
        bIsADShowing = false;
        lstEv.Enqueue(new(ePlatformADEvent.hide));
    }

    public static void OnAdSucc(string sParam)
    {
        bIsADSucc = true;
        lstEv.Enqueue(new(ePlatformADEvent.succ));
    }

    public static void OnAdInvokeFail(string sParam) => lstEv.Enqueue(new(ePlatformADEvent.fail));

    /// <summary>
    /// Hands the queued events to the scripts. Each leaves the queue first, so that a handler that throws cannot reward
    /// the player twice.
    /// </summary>
    public static void DoUpdate(float dtime)
    {
        while (lstEv.TryDequeue(out var ev))
            try
            {
                _ProcEv(ev);
            }
            catch (Exception e)
            {
                LogMgr.LogException(e);
            }
    }

    static void _ProcEv(PlatformADEvent ev)
    {
        switch (ev.eEv)
        {
            case ePlatformADEvent.succ:
                Tell("OnAdDone", ScriptUtils.GetParams1(1));
                break;
            case ePlatformADEvent.hide:
                Tell("OnAdHide", ScriptUtils.GetParams0());
                break;
            case ePlatformADEvent.show:
                Tell("OnAdShow", ScriptUtils.GetParams0());
                break;
            case ePlatformADEvent.fail:
                Tell("OnADInvokeFail", ScriptUtils.GetParams0());
                HUDInfo.Instance.ShowNotifyMsg("加载中，请稍等", Color.White);
                break;
        }
    }

    static void Tell(string what, object?[] args)
    {
        LogMgr.Log(LogMgr.LOG_PLATFORMSDK, $"{what}:{Status}");
        ScriptMgr.Instance.ScriptStaticCall("UIAdUtils." + what, args);
    }
}
