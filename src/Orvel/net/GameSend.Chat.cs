/*
 * Turns chat lines, voice messages, emojis and team invitations into EVENT_CHAT requests. Each
 * public sender picks a channel, a content kind and a receiver, and puts the rest into a parameter
 * set, which Chat writes out as the event's text. From there Send passes the event to
 * SendEventPack, so chat waits for a login and is dropped after a logout like other requests.
 * Typed input enters through SendChatWFuncs, which may divert it to a script or a server command.
 */
namespace Orvel;

public static partial class GameSend
{
    const int World = (int)ClientDef.ChatContent.CHAT_WORLD;
    const int Private = (int)ClientDef.ChatContent.CHAT_PRIVATE;
    const int Invite = (int)ClientDef.ChatContent.CHAT_INVITE;
    const int Team = (int)ClientDef.ChatContent.CHAT_TEAM;

    public static void SendChat(string sMsg, int ch, int content, long idDest) =>
        Chat(ch, content, idDest, Signed(("text", sMsg)));

    public static void SendChatPub(string sMsg) => SendChat(sMsg, CHAT_CHANNEL_WORLD, World, 0);

    public static void SendChatToPlayer(string sMsg, long idDest) =>
        SendChat(sMsg, CHAT_CHANNEL_PERSONAL, Private, idDest);

    public static void SendTeamChatPrivate(string sContent, long lDestId) =>
        SendChat(sContent, CHAT_CHANNEL_PERSONAL, Team, lDestId);

    /// <summary>
    /// Builds its parameters without Signed, so the line carries the sender's id but no level. A
    /// receiver of 0 makes the content World, any other id makes it Private.
    /// </summary>
    public static void SendChatWithAudioID(int ch, long idDest, string sAudioID, int nLen)
    {
        var text = new FunctionParamSet();
        text.Set("sid", UserFunc.CurUserID);
        text.Set("aid", sAudioID);
        text.Set("alen", nLen);
        Chat(ch, idDest != 0 ? Private : World, idDest, text);
    }

    public static void SendChatWithEmoji(int nEmoji, int ch, int content, long idDest) =>
        Chat(ch, idDest != 0 ? Private : World, idDest, Signed(("emoji", nEmoji)));

    public static void SendChatInvite(long idDest, string sContent, long lTeamID, int nSceneCate, int nSceneIdx)
    {
        // With null there is no leading pair: the sender's id and level are set first, then the
        // team, scene and text.
        var text = Signed(null);
        text.Set("tid", lTeamID);
        text.Set("tscenecate", nSceneCate);
        text.Set("tscene", nSceneIdx);
        text.Set("text", sContent);
        Chat(CHAT_CHANNEL_PERSONAL, Invite, idDest, text);
    }

    /// <summary>
    /// Sends a typed chat line. After "//" the rest is run as a script, after "/" it is sent to the server as a
    /// command.
    /// </summary>
    public static void SendChatWFuncs(string sMsg)
    {
        // Tested before the single slash, which would match these lines too: "//f()" runs "f()"
        // here, while "/add 5" sends "add 5". A command bypasses SendEventPack, so no session is
        // opened to send it later.
        if (sMsg.StartsWith("//", StringComparison.Ordinal))
            ScriptMgr.Instance.ScriptDoString(sMsg[2..], out _);
        else if (sMsg.StartsWith('/'))
            GameContext.mNetworkManager?.SendPack(
                "msg.GameMaster.Req",
                new GameMasterReq { Cmd = sMsg[1..], Type = 1 },
                true
            );
        else
            SendChatPub(sMsg.Replace(';', '；')); // a plain semicolon would end the text for everybody who reads it
    }

    /// <summary>The parameters of a chat line: the given pair, if any, then the sender's id and level.</summary>
    static FunctionParamSet Signed((string Name, object Value)? first)
    {
        var text = new FunctionParamSet();
        if (first is { } pair)
            text.Set(pair.Name, pair.Value);
        text.Set("sid", UserFunc.CurUserID);
        text.Set("slvl", UserFunc.CurUserLvl);
        return text;
    }

    static void Chat(int channel, int content, long to, FunctionParamSet text) =>
        Send(
            new()
            {
                Idx = EVENT_CHAT,
                ArgA = channel,
                ArgB = content,
                Arg64 = to,
                ArgStr = text.ToString(),
            }
        );
}
