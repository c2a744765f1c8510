using System.Text;

namespace Orvel;

/// <summary>
/// Remembers the unanswered requests of <see cref="GameSend.SendEventPack"/>. Warns the player when the oldest has
/// waited long, closes the link when it has waited too long, and sends all of them again after the next login.
/// </summary>
public sealed class NetworkPackSessionMgr
{
    const string Answer = "msg.SetEvent.Res";
    const int AnyArgument = -1;

    /// <summary>Is notified of each answered request.</summary>
    public interface Listener
    {
        void OnSessionClosed(NetworkPackSession ps);
    }

    /// <summary>Passes closed sessions on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnSessionClosed(NetworkPackSession ps) => NotifyLua("OnSessionClosed", ScriptUtils.GetParams1(ps));
    }

    readonly int nMaxDoneHistory = 20;
    readonly List<NetworkPackSession> lstPS = [];
    readonly List<NetworkPackSession> lstPSHistory = [];
    readonly ListenerList<Listener> lstListener = new();
    float _fLastUpdateSec;

    /// <summary>Seconds for which the client has been connected, except those after a refused login.</summary>
    int nTotalSecs;

    public int Count => lstPS.Count;

    public NetworkPackSession At(int i) => lstPS[i];

    /// <summary>Opens a session for a request that has just been sent.</summary>
    public void OnSendSetEvent(SetEventReq sendreq) => Open(sendreq, isOnLink: true);

    internal void Open(SetEventReq request, bool isOnLink)
    {
        var session = new NetworkPackSession(request, nTotalSecs) { IsOnLink = isOnLink };
        lstPS.Add(session);
        if (!CanComeTwice(request))
            Canvas.ClickAwaits(() => lstPS.Contains(session));
    }

    /// <summary>
    /// Whether sending the request twice does no harm: a variable gets the same value again, and a step of a quest pays
    /// only once. After any other request, the clicked button ignores further clicks until the answer.
    /// </summary>
    static bool CanComeTwice(SetEventReq request) =>
        request.Event is { Idx: EVENT_VARIABLE_SET or EVENT_QUEST_PROG_C_SET };

    /// <summary>
    /// Marks all open requests as unsent: no answer will come for what was written to an earlier link.
    /// </summary>
    internal void OnNewLink()
    {
        foreach (var session in lstPS)
            session.IsOnLink = false;
    }

    /// <summary>Advances the clock of the sessions. <see cref="EngineFramework"/> calls it once a frame.</summary>
    public void DoUpdate(float dtime)
    {
        _fLastUpdateSec += dtime;
        if (_fLastUpdateSec <= 1)
            return;

        _fLastUpdateSec = 0;
        _TickSec();
    }

    void _TickSec()
    {
        var link = GameContext.mNetworkManager;
        if (link?.IsConnected() != true || GameContext.mNetControl?.IsRefused == true)
            return;

        nTotalSecs++;
        if (lstPS.Count == 0)
        {
            UIDisconnectTip.ShowMsg("");
            return;
        }

        int age = nTotalSecs - lstPS[0].nLastSendTime;
        float limit = ClientSettings.fNetworkSendEventSessionWaitDisconnectTime;
        if (age > limit)
        {
            LogMgr.Log(LogMgr.LOG_FUNCTION, $"NetworkMgr exit @ PackSession Timeout,{lstPS.Count},{limit}");
            // Restart the wait, or the next link would be closed before its login is answered.
            for (int i = 0; i < lstPS.Count; i++)
                lstPS[i].nLastSendTime = nTotalSecs;
            link.Exit();
            GameContext.mNetControl?.OnNetworkEvent(NetworkManager.NetworkEvent.sendpackfail);
        }
        else if (age > ClientSettings.fNetworkSendEventSessionTimeoutWarningTipTime)
        {
            UIDisconnectTip.ShowMsg("同步中...");
        }
    }

    /// <summary>
    /// Takes a received message. An answer closes the request that it belongs to. Any other message is kept with the
    /// oldest open request.
    /// </summary>
    public void OnRecvPack(Pack pk)
    {
        if (lstPS.Count == 0)
            return;

        if (pk.name != Answer)
        {
            lstPS[0].KeepExtra(pk);
            return;
        }
        if (pk.pack_parsed is not SetEventRes answer)
            return;

        Entity.Event oldest = lstPS[0].packsend.Event;
        if (answer.Event != null && oldest.Etag == "" && oldest.Idx != answer.Event.Idx)
            LogMgr.LogWarning(LogMgr.LOG_FUNCTION, $"mismatch send recv event.idx,{oldest.Idx}-{answer.Event.Idx}");
        int found = IndexAnswered(answer);
        if (found >= 0)
            Close(found, answer);
    }

    /// <summary>Whether this answer closes the newest open request, and with it all others.</summary>
    internal bool IsLastAnswer(SetEventRes answer) => lstPS.Count > 0 && IndexAnswered(answer) == lstPS.Count - 1;

    /// <summary>
    /// The index of the open request that the answer belongs to, or -1. At least one request must be open.
    /// </summary>
    int IndexAnswered(SetEventRes answer)
    {
        // A refusal may come without its event. Requests are answered in order, so it answers the oldest.
        if (answer.Event == null)
            return 0;

        // Marked requests are matched by their mark alone: another player's chat line must not close one.
        return lstPS[0].packsend.Event.Etag != ""
            ? lstPS.FindIndex(session => session.packsend.Event.Etag == answer.Event.Etag)
            : lstPS.FindIndex(session => session.packsend.Event.Idx == answer.Event.Idx);
    }

    /// <summary>Closes one request. The server has skipped the older ones, so they are removed too.</summary>
    void Close(int index, SetEventRes answer)
    {
        var session = lstPS[index];
        session.packclosed = answer;
        _NotifySessionClosed(session);

        // A listener may have cleared the list, in which case nothing is removed.
        lstPS.RemoveRange(0, lstPS.IndexOf(session) + 1);
        AddSessionToHistory(session);
    }

    void _NotifySessionClosed(NetworkPackSession ps) =>
        lstListener.Tell(ps, static (listener, session) => listener.OnSessionClosed(session));

    public void AddSessionToHistory(NetworkPackSession ps)
    {
        lstPSHistory.Add(ps);
        if (lstPSHistory.Count > nMaxDoneHistory)
            lstPSHistory.RemoveRange(0, nMaxDoneHistory / 2);
    }

    /// <summary>Sends every open request again, the oldest first.</summary>
    public void ResendUnfinishedSessions()
    {
        OnNewLink();
        SendWaitingSessions();
    }

    /// <summary>Sends the open requests that have not been written to the current link.</summary>
    internal void SendWaitingSessions()
    {
        for (int i = 0; i < lstPS.Count; i++)
        {
            var session = lstPS[i];
            if (session.IsOnLink)
                continue;

            session.nLastSendTime = nTotalSecs;
            LogMgr.Log(LogMgr.LOG_FUNCTION, "Resend session pack:" + session.packsend);
            session.IsOnLink =
                GameContext.mNetworkManager?.SendPack("msg.SetEvent.Req", session.packsend, true) == true;
            if (!session.IsOnLink)
                return; // the remaining requests are sent after the next login
        }
    }

    public void Clear()
    {
        lstPS.Clear();
        lstPSHistory.Clear();
    }

    /// <summary>
    /// Finds a request by event number and arguments, among the open ones first and then the answered. -1 for
    /// <paramref name="argb"/>, or for both arguments, matches any value.
    /// </summary>
    public NetworkPackSession? FindSessionByEvt(int evtidx, int arga, int argb)
    {
        return lstPS.Find(Fits) ?? lstPSHistory.Find(Fits);

        bool Fits(NetworkPackSession session)
        {
            var sent = session.packsend.Event;
            if (sent.Idx != evtidx)
                return false;
            if (argb == AnyArgument)
                return arga == AnyArgument || sent.ArgA == arga;
            return sent.ArgA == arga && sent.ArgB == argb;
        }
    }

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public string GetDebugInfo()
    {
        var text = new StringBuilder("netps:\n");
        foreach (var session in lstPS)
            text.Append(session).Append('\n');
        return text.Append($"secs={nTotalSecs}").ToString();
    }
}
