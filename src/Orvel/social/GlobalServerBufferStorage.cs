namespace Orvel;

/// <summary>
/// Fetches what players have stored for each other, such as spoken chat. Scripts upload it themselves, under the tag
/// "SendBuffer".
/// </summary>
public sealed class GlobalServerBufferStorage : Singleton<GlobalServerBufferStorage>, WWWNotifier.Listener
{
    const string SendTag = "SendBuffer";
    const string RecvTag = "ReqBuffer";
    const int Repeat = 5;

    /// <summary>What became of an upload.</summary>
    public sealed class BufferSendResult
    {
        public WWWNotifier.WWWRequest wreq = null!;
        public JsonValue? jdRet;
        public bool bSucc;
    }

    /// <summary>What became of a download.</summary>
    public sealed class BufferRecvResult
    {
        public WWWNotifier.WWWRequest wreq = null!;

        /// <summary>
        /// The service's result code. It is also 0 if no readable answer came, so check <see cref="bSucc"/>.
        /// </summary>
        public int code;
        public byte[]? buf;
        public JsonValue? jdRet;
        public bool bSucc;
    }

    /// <summary>Notified when an upload or a download has succeeded or failed.</summary>
    public interface Listener
    {
        void OnBufferSended(BufferSendResult res);
        void OnBufferRecved(BufferRecvResult res);
    }

    /// <summary>Passes the results of uploads and downloads on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnBufferSended(BufferSendResult res) => NotifyLua("OnBufferSended", ScriptUtils.GetParams1(res));

        public void OnBufferRecved(BufferRecvResult res) => NotifyLua("OnBufferRecved", ScriptUtils.GetParams1(res));
    }

    readonly ListenerList<Listener> lstListener = new();

    public GlobalServerBufferStorage() => WWWNotifier.AddListener(this);

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    /// <summary>
    /// Downloads a buffer; <paramref name="fps"/> comes back in <see cref="BufferRecvResult.wreq"/>. Does nothing while
    /// <see cref="ClientSettings.sPubChatBufferGetURL"/> is empty.
    /// </summary>
    public void RequestBuffer(int nBufType, string sBufferID, FunctionParamSet? fps)
    {
        if (ClientSettings.sPubChatBufferGetURL == "")
            return;

        fps ??= new();
        fps.Set("RepeatOnError", Repeat);
        WWWNotifier.AddRequest(
            $"{ClientSettings.sPubChatBufferGetURL}?id={Uri.EscapeDataString(sBufferID)}",
            RecvTag,
            fps
        );
    }

    public void OnWWWDone(WWWNotifier.WWWRequest req) => Take(req, true);

    public void OnWWWError(WWWNotifier.WWWRequest req) => Take(req, false);

    void Take(WWWNotifier.WWWRequest req, bool arrived)
    {
        if (req.sTag == SendTag)
            _NotifyBufferSended(req, arrived);
        else if (req.sTag == RecvTag)
            _NotifyBufferRecved(req, arrived);
    }

    void _NotifyBufferSended(WWWNotifier.WWWRequest req, bool bSucc) =>
        lstListener.Tell(
            new BufferSendResult
            {
                wreq = req,
                bSucc = bSucc,
                jdRet = bSucc ? JsonUtils.ParseString(req.RecvText) : null,
            },
            static (listener, res) => listener.OnBufferSended(res)
        );

    void _NotifyBufferRecved(WWWNotifier.WWWRequest req, bool arrived)
    {
        var result = new BufferRecvResult { wreq = req };
        if (arrived && Read(result) is { Length: > 0 } problem)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, problem);
        lstListener.Tell(result, static (listener, res) => listener.OnBufferRecved(res));
    }

    /// <summary>
    /// Fills the result in from its reply. Returns the line to log, or an empty text when all is well.
    /// </summary>
    static string Read(BufferRecvResult result)
    {
        if (JsonUtils.ParseString(result.wreq.RecvText) is not { Kind: JsonKind.Object } json)
            return "GSB Recv Fmt Error";

        result.jdRet = json;
        result.code = json.Has("code") ? JsonUtils.JsonToInt(json.Member("code"), 0) : 0;
        if (result.code != 0)
            return $"GSB Recv WebRet={result.code}";
        if (!json.Has("buffer") || json.Member("buffer") is not { Kind: JsonKind.Object } buffer)
            return "GSB Recv Buf Error";

        // "+" and "/" may be escaped as in a URL.
        string chunk = buffer.Member("chunk")?.Text ?? "";
        result.buf = Convert.FromBase64String(chunk.Replace("%2b", "+").Replace("%2f", "/"));
        result.bSucc = true;
        return "";
    }
}
