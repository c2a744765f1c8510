using System.Text;

namespace Orvel;

/// <summary>
/// The client's web requests. Each has an address and a tag, is sent again after a failure as often as its options
/// allow, and is then reported once, to all listeners.
/// </summary>
public static partial class WWWNotifier
{
    /// <summary>Gets the answers and failures of all requests, and recognises its own by their tags.</summary>
    public interface Listener
    {
        void OnWWWDone(WWWRequest req);
        void OnWWWError(WWWRequest req);
    }

    /// <summary>Passes the notifications on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnWWWDone(WWWRequest ev) => NotifyLua("OnWWWDone", ScriptUtils.GetParams1(ev));

        public void OnWWWError(WWWRequest ev) => NotifyLua("OnWWWError", ScriptUtils.GetParams1(ev));
    }

    const float ResendSeconds = 1;
    const int DefaultTimeOut = 3;

    public static readonly List<WWWRequest> lstReq = [];

    /// <summary>
    /// Requests with the option ManualDispose that have been reported. They stay here until <see cref="ManualDispose"/>
    /// is called.
    /// </summary>
    public static readonly List<WWWRequest> lstReqFinished = [];
    public static readonly ListenerList<Listener> lstListener = new();
    static readonly List<WWWRequest> visiting = [];

    static WWWNotifier() =>
        StaticState.Register(() =>
        {
            lstReq.Clear();
            lstReqFinished.Clear();
            lstListener.Clear();
        });

    public static void AddListener(Listener ls) => lstListener.Add(ls);

    public static void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public static void RemoveAllListener() => lstListener.Clear();

    public static void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public static void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    /// <summary>
    /// Requests an address. If a request for the same address and tag is still on its way, that one is returned.
    /// Options: TimeOut of the first try in seconds, RepeatOnError, ManualDispose=1 to keep the answer.
    /// </summary>
    public static WWWRequest AddRequest(string sURL, string sTag, FunctionParamSet? fps)
    {
        foreach (var old in lstReq)
            if (old.sURL == sURL && old.sTag == sTag && old.uweb != null)
                return old;
        return Start(new(sURL, sTag, null, fps));
    }

    /// <summary>Sends a JSON text, always as a request of its own.</summary>
    public static WWWRequest AddRequestPackJson(string sURL, string sTag, string sSendJson, FunctionParamSet? fps)
    {
        var req = Start(new(sURL, sTag, sSendJson, fps));
        Canvas.ClickAwaits(() => lstReq.Contains(req));
        return req;
    }

    /// <summary>
    /// Ends a request that is on its way, without notifying anybody, or releases one that was kept. Returns whether the
    /// request was kept.
    /// </summary>
    public static bool ManualDispose(WWWRequest wreq)
    {
        lstReq.Remove(wreq);
        bool kept = lstReqFinished.Remove(wreq);
        wreq.Dispose();
        return kept;
    }

    /// <summary>Called when the player leaves: ends his requests, and releases those that were kept.</summary>
    internal static void EndPlayersRequests()
    {
        foreach (var req in (WWWRequest[])[.. lstReq, .. lstReqFinished])
            if (req.BelongsToPlayer)
                ManualDispose(req);
    }

    /// <summary>Once a frame.</summary>
    public static void DoUpdate()
    {
        if (lstReq.Count == 0)
            return;

        visiting.AddRange(lstReq); // listeners start and end requests meanwhile
        for (int i = visiting.Count - 1; i >= 0; i--)
            if (lstReq.Contains(visiting[i]))
                Look(visiting[i]);
        visiting.Clear();
    }

    public static string GetDebugInfo() => $"wwwn:c={lstReq.Count};l={lstListener.Count}";

    static WWWRequest Start(WWWRequest req)
    {
        req.nRepeatOnError = req.fps?.SafeI("RepeatOnError", 0) ?? 0;
        Send(req, req.fps?.SafeI("TimeOut", DefaultTimeOut) ?? 0, asPost: req.sSendContent != null);
        lstReq.Add(req);
        LogMgr.Log(LogMgr.LOG_FUNCTION, LogMgr.HideSecrets(req.sURL));
        return req;
    }

    static void Send(WWWRequest req, int timeOut, bool asPost)
    {
        req.fSendStamp = Clock.Real;
        req.uweb = asPost
            ? HttpCall.Post(req.sURL, FormEncode(req.sSendContent!), "application/x-www-form-urlencoded", timeOut)
            : HttpCall.Get(req.sURL, timeOut);
    }

    static void Look(WWWRequest req)
    {
        if (req.uweb == null)
        {
            lstReq.Remove(req);
            return;
        }
        bool failed = req.Error != "";
        if (!failed && !req.IsDone)
            return;

        if (failed && req.nRepeatOnError > 0)
        {
            if (Clock.Real - req.fSendStamp < ResendSeconds)
                return;

            req.Dispose();
            req.nRepeatOnError--;
            Send(req, 0, asPost: !string.IsNullOrEmpty(req.sSendContent));
            return;
        }

        // Removed first: a listener that requests the same address again at once gets a new request.
        lstReq.Remove(req);
        req.fRecvStamp = Clock.Real;
        if (failed)
            _NotifyError(req);
        else
            _NotifyDone(req);
        if (req.uweb != null && req.ManualDispose && !req.IsOver)
            lstReqFinished.Add(req);
        else
            req.Dispose();
    }

    // A listener may log the player out. The listeners after it must then not get the answer: they could take it for
    // the next player's.
    static void _NotifyDone(WWWRequest req) =>
        lstListener.Tell(
            req,
            static (listener, r) =>
            {
                if (!r.IsOver)
                    listener.OnWWWDone(r);
            }
        );

    static void _NotifyError(WWWRequest req)
    {
        string error = req.Error;
        lstListener.Tell(
            req,
            static (listener, r) =>
            {
                if (!r.IsOver)
                    listener.OnWWWError(r);
            }
        );
        LogMgr.LogError(LogMgr.LOG_NETWORK, $"WWWFail:{error}", true);
    }

    /// <summary>
    /// The text in the encoding of a form. The servers expect exactly these characters to be percent-encoded.
    /// </summary>
    static byte[] FormEncode(string text)
    {
        var form = new StringBuilder(text.Length * 2);
        foreach (byte b in Encoding.UTF8.GetBytes(text))
            if (b is <= 0x20 or > 0x7E || "@&;:<>=?\"'/\\!#%+$,{}|^[]`".Contains((char)b))
                form.Append('%').Append(b.ToString("x2"));
            else
                form.Append((char)b);
        return Encoding.ASCII.GetBytes(form.ToString());
    }
}
