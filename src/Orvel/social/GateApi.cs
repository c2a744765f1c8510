using Vorn.Lua;

namespace Orvel;

/// <summary>Requests to the web services of the chosen gate, for mail, gift codes, ranks and other players.</summary>
[NotForScripts]
static class GateApi
{
    /// <summary>
    /// Asks a service; the answer comes to the listeners of <see cref="WWWNotifier"/> under the tag. A failed transfer
    /// is tried again <paramref name="repeat"/> times. After a logout, nothing is sent until the client connects to a
    /// game server again.
    /// </summary>
    public static WWWNotifier.WWWRequest Get(string tag, string path, int repeat = 0, FunctionParamSet? options = null)
    {
        if (repeat > 0)
        {
            options ??= new();
            options.Set("RepeatOnError", repeat);
        }
        string url = GameServerMgr.Instance.APIHost + path;
        return GameContext.mNetControl is { HasPlayerLeft: true }
            ? new(url, tag, null, options)
            : WWWNotifier.AddRequest(url, tag, options);
    }

    /// <summary>
    /// The event in a service's reply. Null for a refusal, whose result code is passed to the scripts. Throws if the
    /// text cannot be parsed.
    /// </summary>
    public static Entity.Event? ReadEvent(string reply)
    {
        var res = ProtoUtils.ParseReply<SetEventRes>(reply);
        if (res.Code == RC_OK)
            return res.Event;

        ClientMsgHandler.OnRecvErrorCode("WWWGetAnyFail:", res.Code);
        return null;
    }
}
