/*
 * Lets two accounts deal with each other through one client and a test server. Become switches the
 * player and empties the local friends and chats, so what a test then sees has come from the
 * server. Settle runs the rounds in which requests and answers travel, and Become does so before
 * and after the login. The constructor leaves bob logged in, so the tests start on his side.
 */
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>Friends, chat and blocks between two accounts, who mostly take turns at one client.</summary>
public class TwoPlayersTests : OnlineClient, GetAnyNotifier.Listener
{
    readonly long ann;
    readonly long bob;

    public TwoPlayersTests()
    {
        GetAnyNotifier.AddListener(this);
        ann = Become("ann");
        bob = Become("bob");
    }

    static FriendManager Friends => UserSelf.Cur!.mFriendManager;

    // In the game, a script passes these records to the friend manager.
    void GetAnyNotifier.Listener.OnRecvGetAny(GetAnyRes msg)
    {
        if (msg.Evt is < EVENT_BUDDY_START or >= EVENT_BUDDY_END)
            return;

        foreach (var any in msg.Item)
            Friends.RecvFriendNode(any);
    }

    [Fact]
    public void A_request_and_a_line_wait_for_the_other_who_accepts_and_answers()
    {
        Friends.ReqAddFriend(ann);
        GameSend.SendChatToPlayer("hello", ann);
        Settle();
        Assert.Equal(BUDDY_STATUS_ADDING, StatusOf(ann));

        Become("ann");
        // The status is ADDING on both sides, so the filter is needed to leave only the requests
        // that somebody else sent.
        var asking = Friends.GetFriendsByStatusAndFilter(
            BUDDY_STATUS_ADDING,
            FriendManager.FRIENDFILTER_NO_SELF_SENDER
        );
        Assert.Contains(asking, request => request.otherid == bob);
        Assert.Equal("hello", FirstLineOf(bob));
        Friends.ReqAgreeAddFriend(bob);
        GameSend.SendChatToPlayer("welcome", bob);
        Settle();
        Assert.Equal(BUDDY_STATUS_NORMAL, StatusOf(bob));

        Become("bob");
        // The "hello" that bob wrote is gone with the cleared chats, so ann's answer is now the
        // first line.
        Assert.Equal((BUDDY_STATUS_NORMAL, "welcome"), (StatusOf(ann), FirstLineOf(ann)));
        Friends.ReqDelFriend(ann);
        Become("ann");
        Assert.Equal(BUDDY_STATUS_NONE, StatusOf(bob));
    }

    [Fact]
    public void A_friend_is_seen_to_come_and_go_on_a_link_of_his_own()
    {
        // Built while bob is the current player: sLoginParam belongs to whoever logged in last,
        // and Become replaces it with that of ann.
        byte[] bobsLogin = HostileFrames.Frame(
            "msg.Login.Req",
            new LoginReq { Server = 1, Json = ByteString.CopyFromUtf8(PlatformInterface.sLoginParam) }.ToByteArray(),
            null
        );
        Friends.ReqAddFriend(ann);
        Become("ann");
        Friends.ReqAgreeAddFriend(bob);
        Assert.False(IsHere(bob));

        // The block closes the link before the last check, which needs bob to be gone.
        using (var link = server.InProcessTcp.Open("", 0))
        {
            link.Write(bobsLogin, bobsLogin.Length);
            Assert.True(IsHere(bob));
        }
        Assert.False(IsHere(bob));
    }

    [Fact]
    public void A_blocked_player_is_not_heard_and_can_neither_ask_nor_lift_the_block()
    {
        Friends.ReqAddFriend(ann);
        Become("ann");
        Friends.ReqAgreeAddFriend(bob);
        GameSend.SendEvent64(EVENT_BUDDY_BLOCK, 0, 0, bob);

        Become("bob");
        Assert.Equal(BUDDY_STATUS_NONE, StatusOf(ann));
        // From his side bob tries a new request, a deletion and a line; ann must still find him
        // blocked and see no message.
        Friends.ReqAddFriend(ann);
        GameSend.SendEvent64(EVENT_BUDDY_DEL, 0, 0, ann);
        GameSend.SendChatToPlayer("let me in", ann);
        Settle();
        Assert.Equal(BUDDY_STATUS_NONE, StatusOf(ann));

        Become("ann");
        Assert.Equal((BUDDY_STATUS_BLOCKING, null), (StatusOf(bob), FirstLineOf(bob)));
        // The call that ends a friendship also lifts ann's block; a line then arrives without any
        // friendship.
        Friends.ReqDelFriend(bob);
        Become("bob");
        GameSend.SendChatToPlayer("thank you", ann);
        Become("ann");
        Assert.Equal("thank you", FirstLineOf(bob));
    }

    [Fact]
    public void The_log_that_a_script_keeps_of_one_player_ends_with_his_login()
    {
        ScriptMgr.Instance.ScriptDoString(
            """
            local logs = ScriptInterface.GameModule.EventLogMgr
            SetEventNotifier.AddLuaListener(function(event) logs:UpdateEventLog(event) end, nil)
            """,
            out _
        );
        Friends.ReqAddFriend(ann);
        Settle();
        Assert.Equal(ann, Assert.Single(EventLogMgr.Instance.GetEventLogsByType(EVENT_BUDDY_ADD)).Arg64);

        client.ClearCurrentRoleData();
        Assert.Empty(EventLogMgr.Instance.GetValidLogs());
    }

    static int StatusOf(long other) => Friends.GetFriend(other)?.status ?? BUDDY_STATUS_NONE;

    static string? FirstLineOf(long other) => ChatMgr.Instance.GetPrivateChatSession(other)?.mFirstMsg.sText;

    /// <summary>
    /// Needs a friend whose user record has come, otherwise it throws; less than one second offline
    /// counts as present.
    /// </summary>
    bool IsHere(long friend)
    {
        Settle();
        return Friends.GetFriend(friend)!.usr!.GetOfflineSeconds() < 1;
    }

    long Become(string account)
    {
        // The first Settle lets the old player's requests go through before his data is cleared.
        Settle();
        Friends.Clear();
        ChatMgr.Instance.ClearAll();
        LogIn(account);
        Settle();
        return UserFunc.CurUserID;
    }

    /// <summary>Lets the answers come, those of the web too.</summary>
    void Settle()
    {
        // Ten rounds make half a second of engine time; nothing checks here whether an answer has
        // come.
        for (int i = 0; i < 10; i++)
        {
            engine.Step(0.05f);
            WWWNotifier.DoUpdate();
            Frames(1);
        }
    }
}
