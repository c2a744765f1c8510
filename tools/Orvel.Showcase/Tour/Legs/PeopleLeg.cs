/*
 * Takes one player through the town's dealings with others, checking both what the screens show
 * and what the server's record holds. The parts form one story and cannot be reordered: Awa is
 * accepted in Requests, while Yao is befriended in Search, removed in PrivateChat and added again
 * in Ranking. Most steps wait, because answers come from the server later. Strangers bypasses the
 * server and hands its messages straight to the client's chat.
 */
using System.Numerics;
using Vorn;
using Vorn.Lua;

namespace Orvel.Showcase;

/// <summary>Friend requests, the search, presence, private and public chat, and the ranks.</summary>
sealed class PeopleLeg : TownLeg
{
    const string Friends = "UIFriends/People/Rows";
    const string Ranks = "UIRank/People/Rows";
    const string Awa = "阿瓦";
    const string Man = "小满";
    const string Yao = "老窑";

    /// <summary>
    /// Counted in the server's record, so a friend who is only drawn on the screen does not count.
    /// </summary>
    int FriendsOnServer => Record.Evt.Count(evt => IsRelation(evt) && evt.ArgA == Codes.BUDDY_STATUS_NORMAL);

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return Requests();
        yield return Search();
        yield return PrivateChat();
        yield return PublicChat();
        yield return Strangers();
        yield return Ranking();
    }

    /// <summary>
    /// The start of the range belongs to it, the end does not.
    /// </summary>
    static bool IsRelation(Entity.Event evt) => evt.Idx is >= Codes.EVENT_BUDDY_START and < Codes.EVENT_BUDDY_END;

    IEnumerable<object> Requests()
    {
        yield return Dot("UIFriends", true);
        yield return Tap("UILobby/UIFriends");
        yield return Pause(0.4f);
        yield return Picture("requests");
        yield return TapInRow(Friends, Man, "Refuse");
        yield return Until("the refused one is gone", () => Row(Friends, Man) == null);
        yield return TapInRow(Friends, Awa, "Accept");
        yield return Until("the new friend is here", () => Has(Row(Friends, Awa), "在线"));
        // One relation in all, and that one a friend, means that neither the refused nor the
        // accepted request is left.
        Check(FriendsOnServer == 1 && Record.Evt.Count(IsRelation) == 1, "the server has one friend and no request");
        yield return Until("the friend's letter has come", () => Me.mMailManager.mNormalMails.Count == 2);
    }

    IEnumerable<object> Search()
    {
        // The field is still empty here, which is too short for a search.
        yield return Tap("UIFriends/Search");
        yield return Reads("UIHudMsg", "至少写两个字");
        yield return Retype("UIFriends/Wanted", "Nobody");
        yield return Tap("UIFriends/Search");
        yield return Reads("UIFriends/Result", "找不到这个人。");
        yield return Retype("UIFriends/Wanted", Said(Yao));
        yield return Tap("UIFriends/Search");
        yield return Shown("UIFriends/Found/Add");
        yield return Picture("found");
        yield return TapInRow("UIFriends/Found/Rows", Yao, "Add");
        yield return Reads("UIHudMsg/Notify", "你们是好友了！");
        var notice = Find("UIHudMsg/Notify/Text")!.Get<Label>()!;
        // Notices and refusals appear in the same place, so the colour has to tell them apart.
        Check(notice.Color == ClientSettings.clNotifyMsg, "that is no refusal");
        yield return Picture("befriended");
        yield return Until("the one who was found is a friend, and away", () => Has(Row(Friends, Yao), "离线"));
        Check(FriendsOnServer == 2, "the server has two friends");
        yield return WideAndNarrow("friends");
    }

    IEnumerable<object> PrivateChat()
    {
        yield return TapInRow(Friends, Yao, "Talk");
        // Messages travel as "sid=…;text=…", where a semicolon divides the fields. One that is
        // typed has to arrive as the wide "；", and the colour tag must not show, which leaves "hi；
        // 5f".
        yield return Type("UIChat/Input", "hi; <color=#F85B5B>5f</color>");
        yield return Tap("UIChat/Send");
        Check(TextBox.Focused != null, "the player can write on after a click on the button");
        yield return Reads("UIChat/Private/Lines", "hi； 5f");
        yield return Reads("UIChat/Private/Lines", Yao);

        yield return Tap("UIChat/Private/Knock");
        // Gives null until the rows exist and a knock from the other side is among them.
        yield return Tap(
            "the knock that came back",
            () => Find("UIChat/Private/Lines")?.Find("Rows") is { } rows ? LastKnock(rows) : null
        );
        // A pending PlayBeat call is taken as the sign that the rhythm is playing.
        yield return Until(
            "its rhythm has been fetched and plays",
            () => Find("UIChat")!.Get<UILuaNode>()!.IsDoingDelayCall("PlayBeat")
        );
        yield return WideAndNarrow("private-chat");
        yield return Tap("the talk with everybody", () => Row("UIChat/Talks/Rows", "大家"));
        yield return Shown("UIChat/World");
        yield return Tap("the talk with him", () => Row("UIChat/Talks/Rows", Yao));
        yield return Reads("UIChat/Private/Lines", "hi； 5f");
        yield return Back();
        yield return Until("he has come to the fire", () => Has(Row(Friends, Yao), "在线"));
        yield return TapInRow(Friends, Yao, "Remove");
        yield return Reads("UIMessageBox", $"不再和{Yao}做朋友？");
        yield return Tap("UIMessageBox/Yes");
        // The row vanishes on the client and the relation on the server, so both are waited for.
        yield return Until("he is no friend any more", () => Row(Friends, Yao) == null && FriendsOnServer == 1);
        yield return Back();
        yield return Dot("UIFriends", false);
        yield return Dot("UIChat", false);
    }

    /// <summary>
    /// Takes the first match in the order in which AllBelow lists the lines: a live one with sound
    /// that somebody other than the player has sent.
    /// </summary>
    static Node? LastKnock(Node rows)
    {
        var lines = new List<UIChatLine>();
        rows.AllBelow(lines);
        return lines
            .Find(line => line is { IsLive: true, mChatMsg.HasAudio: true } && line.mChatMsg.lSender != Me.GetID())
            ?.Node;
    }

    IEnumerable<object> PublicChat()
    {
        yield return Tap("UILobby/UIChat");
        yield return Reads("UIChat/World", "你有一封新信。");
        // Typed without a tap on the input, so the text box must have the focus once the chat is
        // open.
        Hand.Type("Good evening!");
        yield return Hold(Key.Enter);
        yield return Reads("UIChat/World", "Good evening!");
        string sentence =
            LanguageDefs.sLanguageName == null
                ? "今晚的窑火烧得正旺，谁要是还没吃饭，就带上自己的碗到火塘边上来坐一坐，听老窑讲一讲从前的故事，顺便把昨天没有打完的那一关一起打完吧。"
                : "The fire burns well tonight: whoever has not eaten yet may bring a bowl, sit down with us and hear one of the old stories.";
        for (int times = 0; times < 4; times++)
        {
            // Scrolled up before each line, so that only the chat itself can bring the view back
            // down.
            ReadAbove();
            Hand.Type(sentence);
            yield return Pause(0.1f);
            if (times == 0)
                yield return Picture("typing");
            yield return Hold(Key.Enter);
            // Three lines are there before the loop, and each round adds the player's own and an
            // answer: 5, 7, 9 and 11. The count must match exactly, so a further line from
            // elsewhere would make the wait fail.
            int lines = 3 + 2 * (times + 1);
            yield return Until("the line has come, and an answer", () => ChatMgr.Instance.mChatWorld.Count == lines);
        }
        yield return SeesNewest("who has scrolled up comes back to his own line");
        yield return WideAndNarrow("world-chat");
        ReadAbove();
        yield return Tap("UIChat/Back");
        yield return Reads("UILobby/Corner", Me.GetName());
        yield return Pause(0.3f);
        yield return Picture("mini-chat");
    }

    static void ReadAbove() => Find("UIChat/World")!.Get<ScrollView>()!.Place = Vector2.One;

    static IEnumerable<object> SeesNewest(string what)
    {
        yield return Pause(0.2f);
        float Bottom(Node? part) => TourHand.Span(part)!.Value.Low.Y;
        var rows = Find("UIChat/World/Rows")!;
        // Rows that are not live are passed over, and the last live child is taken as the newest
        // line.
        var newest = Enumerable.Range(0, rows.ChildCount).Select(rows.Child).Last(row => row.IsLive);
        // Heights grow upwards, and one unit of rounding is allowed. With the lower edge of the
        // view at 100, a row that ends at 99.5 is in sight and one that ends at 60 is not.
        Check(Bottom(newest) > Bottom(Find("UIChat/World")) - 1, what);
    }

    /// <summary>
    /// Messages come from players whom the server does not know: each is looked up once, not again with each answer.
    /// </summary>
    IEnumerable<object> Strangers()
    {
        LuaHost lua = ScriptMgr.Instance.env;
        // The counter is a Lua global, because a later chunk reads it. The listener has to be in
        // place before the first message arrives.
        lua.Run(
            "lookUps = 0 GlobalServerUserInfo.Instance:AddLuaListener(function() lookUps = lookUps + 1 end, nil)",
            "tour"
        );
        yield return Tap("UILobby/UIChat");
        yield return Shown("UIChat/World");
        yield return SeesNewest("the chat opens with its newest lines");
        long[] strangers = [99_000_001, 99_000_002];
        foreach (long id in strangers)
            ChatMgr.Instance.OnSetEvent(
                new()
                {
                    Event = new()
                    {
                        Idx = Codes.EVENT_CHAT,
                        ArgA = Codes.CHAT_CHANNEL_PERSONAL,
                        ArgB = (int)ClientDef.ChatContent.CHAT_PRIVATE,
                        ArgStr = $"sid={id};text=hi",
                    },
                }
            );
        // A fixed pause rather than a wait for two, which would end before a third look-up could
        // show itself.
        yield return Pause(2);
        // Lua integers arrive as long, hence the comparison with 2L.
        object? lookUps = lua.Run("return lookUps", "tour")[0];
        Check(lookUps is 2L, $"there were two look-ups, not {lookUps}");
        // Takes the made-up talks away again, so that they do not stay in the list.
        foreach (long id in strangers)
            ChatMgr.Instance.RemovePrivateChatSession(id);
        yield return Tap("UIChat/Back");
    }

    IEnumerable<object> Ranking()
    {
        // The three stages bring the player to level 4, on which his place in the ranks depends.
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return Gone("UIHudMsg/Gains/Icon");
        yield return Tap("UILobby/UIRank");
        yield return Reads("UIRank/Own/Place", "3"); // level 4, between neighbours of the levels 3 and 6
        yield return WideAndNarrow("ranks");
        // A missing row gives null, which is not false, so the check also demands that Awa is
        // listed.
        Check(Row(Ranks, Awa)?.Find("Add")?.Active == false, "a friend cannot be added");
        yield return TapInRow(Ranks, Yao, "Add");
        // Awa and Yao make two. The server's count is asked first, then whether the button has
        // gone from his row.
        yield return Until(
            "a removed friend is one again",
            () => FriendsOnServer == 2 && !Row(Ranks, Yao)!.Find("Add")!.Active
        );
    }
}
