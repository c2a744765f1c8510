/*
 * Sends chat events through the same entry as server messages and checks which list each line
 * lands in and how often listeners are told. The test class is itself the listener and counts in
 * told. The user is player 7; the others are just senders or receivers.
 */
namespace Orvel.Tests;

/// <summary>Where lines of chat end up.</summary>
public class ChatTests : KnownUser, ChatMgr.Listener
{
    readonly ChatMgr chat;
    int told;

    public ChatTests()
    {
        chat = ChatMgr.Instance;
        // xUnit creates a new object for each test, so told starts at zero.
        chat.AddListener(this);
    }

    void ChatMgr.Listener.OnChatUpdate(ChatMsg msg) => told++;

    /// <summary>
    /// The sender travels inside the text as "sid", while the receiver has a field of its own;
    /// owner and oper vary only where a test needs them.
    /// </summary>
    static void Say(
        long from,
        int channel,
        int content,
        long to = 0,
        string text = "hi",
        int oper = 1,
        long owner = 0
    ) =>
        SetEventNotifier.NotifySetEvent(
            new()
            {
                Event = new()
                {
                    Idx = EVENT_CHAT,
                    Oper = oper,
                    Pid = owner,
                    ArgA = channel,
                    ArgB = content,
                    Arg64 = to,
                    ArgStr = $"sid={from};text={text}",
                },
            }
        );

    [Fact]
    public void The_chat_shows_its_last_fifty_lines()
    {
        for (int i = 1; i <= 100; i++)
            Say(8, 1, 1, 0, $"{i}");
        Assert.Equal(
            (50, "51", 100),
            (chat.mChatWorld.Count, chat.mChatWorld.At(0)!.sText, chat.mChatWorld.mListChat.Count)
        );
        // The store may hold 100 lines. One more drops the oldest fifty before it is added, which
        // leaves 51, of which the last fifty are shown.
        Say(8, 1, 1, 0, "101");
        Assert.Equal(50, chat.mChatWorld.Count);
        Assert.Equal("52", chat.mChatWorld.At(0)!.sText);
        Assert.Equal(51, chat.mChatWorld.mListChat.Count);
        Assert.Null(chat.mChatWorld.At(50));
    }

    [Fact]
    public void Reading_the_chat_is_reported_once_and_clearing_it_leaves_no_lines()
    {
        Say(8, 1, 1);
        chat.SetAlreadyReadMsgByType(1);
        chat.SetAlreadyReadMsgByType(1);
        // One report is for the line and one for the first reading; the second reading changes
        // nothing and stays silent.
        Assert.Equal((2, false), (told, chat.CheckHasNewChat()));
        chat.ClearAll();
        Assert.Equal(0, chat.mChatWorld.Count);
    }

    [Fact]
    public void Both_sides_of_a_private_talk_share_a_session()
    {
        Say(8, 2, 2, 7);
        Say(7, 2, 2, 8, oper: 0);
        Say(7, 2, 4, 8, owner: 7);
        // The session is filed under the other player, 8, no matter who spoke.
        Assert.Equal((1, 3), (chat.GetPrivateChatSessionCount(), chat.GetPrivateChatSession(8)!.mChatList.Count));
        Say(8, 1, 1, oper: 0); // the answer to one's own line
        Say(8, 2, 4, 7); // for a team, which has no list
        Say(8, 2, 3, 7);
        // Six lines were sent in all, but listeners heard of five.
        Assert.Equal((0, 1, 5), (chat.mChatWorld.Count, chat.mChatInteractive.Count, told));
    }

    [Fact]
    public void Blocked_players_are_neither_heard_nor_answered()
    {
        self.mFriendManager.AddUpdateFriend(
            new()
            {
                evt = new()
                {
                    Pid = 7,
                    Arg64 = 8,
                    ArgA = 8,
                },
            },
            false
        );
        // A public line from the blocked player 8 and a private one addressed to them are both
        // dropped before listeners are told.
        Say(8, 1, 1);
        Say(9, 2, 2, 8);
        Assert.Equal(0, told);
    }

    [Fact]
    public void A_forbidden_word_is_masked()
    {
        WordFilterMgr.Instance.mConf = new() { Item = { new WordFilterRow { Word = "bad" } } };
        Say(9, 1, 1, 0, "a bad word");
        // The whole word becomes a single asterisk, whatever its length.
        Assert.Equal("a * word", chat.mChatWorld.At(0)!.sText);
    }
}
