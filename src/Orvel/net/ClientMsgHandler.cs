/*
 * Parses the server's answers to login, data, container, event and time messages and passes them
 * on. The constructor registers one static handler per message name, so the object itself holds no
 * state. Each handler parses pack.contentbuf, leaves the result in pack.pack_parsed, and then acts
 * on it. Where the result has a code, anything but RC_OK goes to OnRecvErrorCode instead of the
 * normal receiver, except for a banned user, who gets a notice.
 */
namespace Orvel;

/// <summary>Handles the five messages of the server that the client itself understands.</summary>
public class ClientMsgHandler
{
    const int BanNoticeSeconds = 5;

    public ClientMsgHandler(MsgHandler mh)
    {
        mh.RegisterHandler("msg.Login.Res", _Login);
        mh.RegisterHandler("msg.GetAny.Res", _GetAny);
        mh.RegisterHandler("msg.UpdateContainer.Res", _UpdateContainer);
        mh.RegisterHandler("msg.SetEvent.Res", _SetEvent);
        mh.RegisterHandler("msg.SyncTime.Res", _SyncTime);
    }

    /// <summary>Hands a result code to the scripts, which tell the player what it means.</summary>
    public static void OnRecvErrorCode(string sMsg, int nCode) =>
        ScriptMgr.Instance.ScriptStaticCall("ClientLua.RecvErrorCode", ScriptUtils.GetParams2(sMsg, nCode));

    static void _Login(Pack pack)
    {
        var res = LoginRes.Parser.ParseFrom(pack.contentbuf);
        pack.pack_parsed = res;
        LogMgr.Log(LogMgr.LOG_FUNCTION, "CLIENT : client logins successful.");

        // Runs for a ban as well, so it has to stand before the early return below.
        if (res.Code != RC_OK)
            GameContext.mNetControl?.OnLoginRefused();
        if (res.Code == RC_LOGIN_USER_BANNED)
        {
            UIWaitBlock.HideUI(false); // else the notice below would stay until the login's wait is over
            UIWaitBlock.ShowUI("该用户已经封禁，如果有问题请联系GM", true, BanNoticeSeconds, true);
            return;
        }
        if (res.Code != RC_OK)
            OnRecvErrorCode("", res.Code);
        // Closes the wait for both values of the flag, on success and on failure alike.
        UIWaitBlock.HideUI(true);
        UIWaitBlock.HideUI(false);
        if (res.Code != RC_OK)
            return;

        GameContext.mNetControl?.OnLoginSucc(res);
        ScriptMgr.Instance.ScriptStaticCall("Login.OnGSLoginOK", ScriptUtils.GetParams1(res));
    }

    static void _GetAny(Pack pack)
    {
        var res = GetAnyRes.Parser.ParseFrom(pack.contentbuf);
        pack.pack_parsed = res;
        if (res.Code == RC_OK)
            DataTreeNodeUtils.OnRecvGetAny(res);
        else
            OnRecvErrorCode($"无法获取数据{res.Evt}", res.Code);
    }

    static void _UpdateContainer(Pack pack)
    {
        var res = UpdateContainerRes.Parser.ParseFrom(pack.contentbuf);
        pack.pack_parsed = res;
        if (res.Code == RC_OK)
            ContainerUpdateNotifier.Notify(res);
        else
            OnRecvErrorCode("", res.Code);
    }

    /// <summary>
    /// Without a session manager the answer counts as the last one, since null != false is true,
    /// and the wait ends.
    /// </summary>
    static void _SetEvent(Pack pack)
    {
        var res = SetEventRes.Parser.ParseFrom(pack.contentbuf);
        pack.pack_parsed = res;
        // Only the last awaited answer ends the waiting: other players' chat lines come as answers, too.
        if (GameContext.mNetPackSessionMgr?.IsLastAnswer(res) != false)
            UIWaitBlock.HideUI(true);
        if (res.Code != RC_OK)
        {
            LogMgr.Log(LogMgr.LOG_FUNCTION, $"RecvSetEvError:{res.Event?.ToString() ?? "null"}");
            OnRecvErrorCode("", res.Code);
            return;
        }
        // Only a success must carry an event; a refusal may lack one and is logged as "null"
        // above.
        if (res.Event == null)
            throw new InvalidDataException("msg.SetEvent.Res without an event");

        LogMgr.Log(LogMgr.LOG_FUNCTION, $"RecvSetEv:{res.Event.Idx},{res.Event.Oper},{res.Event.Tag}");
        SetEventNotifier.NotifySetEvent(res);
    }

    static void _SyncTime(Pack pack)
    {
        var res = SyncTimeRes.Parser.ParseFrom(pack.contentbuf);
        pack.pack_parsed = res;
        GameTime.SyncTime(res.Time, res.Gmtoff);
        // A Peer of 0 leaves the cipher as it is. The checked cast throws an OverflowException for
        // a value outside the range of uint rather than wrapping it into another number.
        if (res.Peer != 0)
            GameContext.mNetworkManager?.InitCipher(checked((uint)res.Peer));
    }
}
