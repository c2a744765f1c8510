/*
 * Sends a gift code to the gate and passes on the outcome. The answer comes back through
 * WWWNotifier, where the lobby is registered from its first step until its removal.
 */
namespace Orvel;

// Gift codes go to the gate. Scripts tell the player what the server answers.
public sealed partial class UILobby : WWWNotifier.Listener
{
    const string GiftCodeTag = "cdkey";

    /// <summary>
    /// Escaping keeps typed characters from breaking the query: "A&amp;B" goes out as "A%26B".
    /// </summary>
    public void SendCDKey(string sKey) =>
        GateApi.Get(
            GiftCodeTag,
            $"/v1/cdkey/use?uid={UserFunc.CurUserID}&server={GameServerMgr.Instance.CurGateID}&cdkey={Uri.EscapeDataString(sKey)}",
            repeat: 999
        );

    public void OnWWWDone(WWWNotifier.WWWRequest ev)
    {
        // The tag check ignores answers to requests other than gift codes.
        if (ev.sTag == GiftCodeTag)
            ClientMsgHandler.OnRecvErrorCode("", ProtoUtils.ParseReply<SetEventRes>(ev.RecvText).Code);
    }

    public void OnWWWError(WWWNotifier.WWWRequest ev)
    {
        if (ev.sTag == GiftCodeTag)
            HUDInfo.ShowErrorMsg("无效兑换码");
    }
}
