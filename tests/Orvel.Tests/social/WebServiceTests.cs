/*
 * Feeds the mail, friend, rank and buffer stores with hand-made web replies and checks what they
 * keep, report or take back. A test makes a request through the client, may compare its address
 * through Asked, and then finishes it with Answer, which also runs the updates that deliver the
 * result. An error given to Answer plays a broken connection, after which the client may repeat
 * the request by itself; a reply with a code other than 0 plays a refusal. Refusal codes are
 * collected in the Lua global told.
 */
using System.Text;
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>Mail, friends, ranks and stored buffers when the services refuse, fail or answer late.</summary>
public class WebServiceTests : KnownUser
{
    readonly FakeWeb web = new();
    MailManager Mail => self.mMailManager;

    public WebServiceTests()
    {
        GameServerMgr.Instance.mCurGate = new() { id = 3, APIHost = "http://gate" };
        Lua("told = '' ClientLua = { RecvErrorCode = function(t, c) told = told .. c .. ' ' end }");
    }

    /// <summary>
    /// Cuts the fixed start off the newest address, so it must match the gate set in the
    /// constructor, and a request must have been sent.
    /// </summary>
    string Asked => web.Requests[^1].Url["http://gate/v1/".Length..];

    void Answer(IMessage reply) => Answer(JsonFormatter.Default.Format(reply));

    void Answer(string body, string error = "") => Answer(web.Requests[^1], body, error);

    void Answer(FakeWeb.Request request, string body, string error = "")
    {
        FakeWeb.Done(request, body, error);
        // After an error the loop runs up to 20 steps of 0.2, that is 4 seconds, and stops when a
        // newer request has appeared. A successful reply skips it, and so does an error for a
        // request that is not the newest.
        for (int i = 0; i < 20 && error != "" && web.Requests[^1] == request; i++)
            Look(); // up to the repeat, if there is one
        Look();

        void Look()
        {
            engine.Step(0.2f);
            WWWNotifier.DoUpdate();
        }
    }

    /// <summary>
    /// ArgA 5 is the kind of the mail, which a row of the Mail table may describe; each gift gets
    /// an amount of 2.
    /// </summary>
    static Entity.Event MailRecord(long id, string text, params int[] gifts)
    {
        var record = new Entity.Event
        {
            Id = id,
            ArgA = 5,
            ArgStr = text,
        };
        foreach (int gift in gifts)
            record.Args.Add(new Entity.EventArg { Idx = gift, Num = 2 });
        return record;
    }

    void Fill(params Entity.Event[] mails)
    {
        Mail.RequestMailList();
        Assert.Equal("mail?uid=7&server=3", Asked);
        Answer(ListOf(mails));
    }

    /// <summary>
    /// The list is packed twice: its JSON becomes the text in ArgStr of an outer event, which is
    /// then written as JSON itself.
    /// </summary>
    static string ListOf(params Entity.Event[] mails)
    {
        string list = JsonFormatter.Default.Format(new Entity.EventContainer { Item = { mails } });
        return JsonFormatter.Default.Format(new SetEventRes { Event = new() { ArgStr = list } });
    }

    [Fact]
    public void What_a_mail_says_itself_overrides_what_its_kind_says()
    {
        // Row 5 gives the defaults for kind 5. Mail 5 has another kind, 1110001, and is expected
        // in mSpecMails together with mail 3, which sets visible to 0 itself.
        FillConfig(("Mail", "head\n5\t1\tcouncil\tnews\ttext\t1\top=go\n#MAIL_RANK+1\t0\n"));
        Fill(
            MailRecord(1, """{"title":"T","body":"plain"}"""),
            MailRecord(2, "no json"),
            MailRecord(3, """{"body":"{\"sender\":\"S\",\"content\":\"C\",\"visible\":0,\"op\":\"a=1\"}"}"""),
            MailRecord(4, """{"body":"{\"topmost\":1}"}"""),
            new()
            {
                Id = 5,
                ArgA = 1110001,
                ArgStr = "{}",
            },
            MailRecord(6, """{"body":"{half"}""")
        );
        var known = Mail.FindByID(1)!;
        Assert.Equal("council", known.Sender);
        Assert.Equal("T", known.Title);
        Assert.Equal("plain", known.Content);
        Assert.True(known.IsVisible);
        Assert.True(known.IsTopMost);
        Assert.True(known.NoDelete);
        Assert.Equal("op=go", known.MailOP!.ToString());
        // Mail 3 brings its own sender, content, visibility and operation but no title, so "news"
        // from the row stays.
        var extended = Mail.FindByID(3)!;
        Assert.Equal("S", extended.Sender);
        Assert.Equal("news", extended.Title);
        Assert.Equal("C", extended.Content);
        Assert.False(extended.IsVisible);
        Assert.False(extended.IsTopMost);
        Assert.False(extended.NoDelete);
        Assert.Equal("a=1", extended.MailOP!.ToString());
        // Mail 2 is missing from the lists because its text is no JSON, while a body that is
        // broken JSON, as in mail 6, is shown as plain text.
        Assert.Equal(("1 4 6", 0, "3 5"), (Ids(Mail.mSystemMails), Mail.mNormalMails.Count, Ids(Mail.mSpecMails)));
        Assert.Equal("{half", Mail.FindByID(6)!.Content);
        Assert.Contains(log.Errors, line => line.StartsWith("mail 2 cannot be read"));

        static string Ids(MailList list) => string.Join(' ', list.lstMail.Select(mail => mail.id));
    }

    [Fact]
    public void A_change_of_a_mail_that_the_server_refuses_is_taken_back()
    {
        Fill(MailRecord(1, "{}", Gold), MailRecord(2, "{}", Gold));
        var mail = Mail.FindByID(1)!;
        // The mail counts as read at once, before the server has answered; code 9 makes it new
        // again.
        Mail.RequestMailRead(mail);
        Assert.True(mail.IsReaded());
        Answer("""{"code":9}""");
        Assert.True(mail.IsNew());
        Mail.RequestMailDel(mail);
        // The 1 is mail 2 alone: a mail whose deletion is still pending is already left out of the
        // valid ones.
        Assert.Equal((true, 1), (mail.IsInvalid(), Mail.mNormalMails.GetAllValidMails().Count));
        Answer("""{"code":10}""");
        Assert.False(mail.IsInvalid());

        Mail.RequestMailExtract(new List<GameMail> { mail, Mail.FindByID(2)! });
        Assert.Equal("mail/extract?id=1,2&pid=0&uid=7", Asked);
        Answer("""{"code":11}""");
        Assert.Equal((true, "9 10 11 "), (mail.CanExtractItem(), Lua("return told")));
        // The whole list sends the same ids as the pair above, because the refusal made the gifts
        // of both available again.
        Mail.RequestMailExtract(Mail.mNormalMails);
        Assert.Equal("mail/extract?id=1,2&pid=0&uid=7", Asked);
        Answer("""{"code":11}""");
        Mail.RequestMailExtract(mail);
        Answer("{}");
        Assert.Equal((false, true), (mail.CanExtractItem(), Mail.FindByID(2)!.CanExtractItem()));

        Mail.RequestMailRead(mail);
        // A broken connection brings no code, yet the change is taken back as after a refusal.
        Answer("", "no line");
        Assert.True(mail.IsNew());
    }

    [Fact]
    public void A_list_of_mails_that_was_asked_for_earlier_undoes_no_later_change()
    {
        const int Read = 1,
            Taken = 2,
            Deleted = 3,
            Refused = 4;
        // Makes new records at each call, in the state that the mails had before the changes.
        Entity.Event[] Untouched() =>
            [
                MailRecord(Read, "{}"),
                MailRecord(Taken, "{}", Gold),
                MailRecord(Deleted, "{}"),
                MailRecord(Refused, "{}"),
            ];
        string Status() => string.Join(' ', Mail.mNormalMails.lstMail.Select(mail => mail.status));

        Fill(Untouched());
        Mail.RequestMailDel(Mail.FindByID(Deleted)!);
        // Kept aside to be answered last, so that the deletion is still pending when the list
        // arrives.
        var deletion = web.Requests[^1];
        Mail.RequestMailList();
        var list = web.Requests[^1];
        Mail.RequestMailRead(Mail.FindByID(Read)!);
        Answer("{}");
        Mail.RequestMailExtract(Mail.FindByID(Taken)!);
        Answer("{}");
        Mail.RequestMailDel(Mail.FindByID(Refused)!);
        Answer("""{"code":9}""");
        // The list was asked for before the reading, the taking and the refused deletion, and its
        // old state must not undo them. Expected are 1 for the read mail, 2 for the taken one, 4
        // for the pending deletion and 0 for the refused one.
        Answer(list, ListOf(Untouched()));
        Assert.Equal("1 2 4 0", Status());

        Answer(deletion, "{}");
        // This list is asked for after the changes have been answered, so it may set all four back
        // to 0.
        Fill(Untouched()); // the server's last word
        Assert.Equal("0 0 0 0", Status());
    }

    [Fact]
    public void A_refused_search_for_a_user_is_reported_and_over()
    {
        // The listener is called after a refusal too, following the error code, so that whoever
        // waits for the search learns of its end.
        Lua("GlobalServerUserInfo.Instance:AddLuaListener(function() told = told .. 'over' end, nil)");
        GlobalServerUserInfo.Instance.RequestUserByName("Mika");
        Answer("""{"code":12}""");
        Assert.Equal("12 over", Lua("return told"));
    }

    /// <summary>
    /// The login stamp 5 is the starting point for the offline seconds in the friend tests.
    /// </summary>
    void AnswerUsers(params long[] ids)
    {
        var found = new GetAnyRes();
        foreach (long id in ids)
            found.Item.Add(
                new Entity.Any
                {
                    Data = new Entity.User
                    {
                        Id = id,
                        Variable =
                        {
                            new Entity.Variable { Idx = VARIABLE_USER_LOGIN, Stamp = 5 },
                        },
                    }.ToByteString(),
                }
            );
        Answer(found);
    }

    static Entity.Any Any(int type, IMessage record) => new() { Type = type, Data = record.ToByteString() };

    static Entity.Event Relation(long other, int status) =>
        new()
        {
            Pid = 7,
            Arg64 = other,
            ArgA = status,
            Idx = EVENT_BUDDY_ADD,
        };

    [Fact]
    public void A_friend_appears_with_his_record_for_which_a_failed_request_is_repeated()
    {
        var friends = self.mFriendManager;
        friends.RecvFriendNode(Any(OBJECT_EVENT, Relation(9, 2)));
        friends.RecvFriendNode(Any(OBJECT_EVENT, Relation(9, 1)));
        // The relation alone is not enough: the friend stays unlisted until his user record has
        // come.
        Assert.Equal(("user/brief?id=9&server=3", 0), (Asked, friends.GetAllFriend().Count));
        // Six failures use up the client's own repeats, so that the one additional request counted
        // below must come from AutoValidateFriendData.
        for (int i = 0; i < 6; i++)
            Answer("", "no line");
        int asked = web.Requests.Count;
        friends.AutoValidateFriendData();
        Assert.Equal(asked + 1, web.Requests.Count);
        AnswerUsers(9);
        var friend = Assert.Single(friends.GetFriendsByStatus(1));
        Assert.Equal((9, 0), (friend.otherid, friend.usr!.GetOfflineSeconds()));
    }

    GameFriend Befriend(long id)
    {
        self.mFriendManager.RecvFriendNode(Any(OBJECT_EVENT, Relation(id, 1)));
        AnswerUsers(id);
        return Assert.Single(self.mFriendManager.GetFriendsByStatus(1));
    }

    [Fact]
    public void The_offline_seconds_of_a_friend_count_from_his_login_to_his_logout()
    {
        var friend = Befriend(9);
        var friends = self.mFriendManager;
        // This record has no login stamp, so 60 comes out only if the 5 from the first record is
        // kept.
        friends.RecvFriendNode(
            Any(
                OBJECT_USER,
                new Entity.User
                {
                    Id = 9,
                    Variable =
                    {
                        new Entity.Variable { Idx = VARIABLE_USER_LOGOUT, Stamp = 65 },
                        new Entity.Variable { Idx = 10 },
                    },
                }
            )
        );
        Assert.Equal((60, 2), (friend.usr!.GetOfflineSeconds(), friend.usr.mVar.Count)); // 65 - 5
    }

    [Fact]
    public void Only_strangers_are_asked_for_friendship_and_only_friends_are_removed()
    {
        Befriend(9);
        var friends = self.mFriendManager;
        friends.ReqAddFriend(9);
        friends.ReqDelFriend(10);
        Assert.Empty(Sent());
        friends.ReqAddFriend(10);
        Assert.Equal(EVENT_BUDDY_ADD, Assert.Single(Sent()).Idx);
    }

    [Fact]
    public void A_friend_who_is_blocked_is_found_among_the_blocked()
    {
        var friend = Befriend(9);
        // The block comes as an event through the notifier, and the known friend object must be
        // kept rather than replaced.
        SetEventNotifier.NotifySetEvent(new() { Event = Relation(9, 8) });
        Assert.Same(friend, self.mFriendManager.GetBlackFriend(9));
    }

    sealed class RankEar : RankMgr.Listener
    {
        public readonly List<string> Heard = [];

        public void OnSelfRankUpdate() => Heard.Add("self");

        public void OnUserRankUpdate(RankItem item) => Heard.Add($"user {item.RankOrder}");

        public void OnRankUpdate(int type) => Heard.Add($"list {type}");

        public void OnRankRangeQuery(RankMgr.RankRangeQueryRes res) =>
            Heard.Add($"range {res.fps!.GetS("why")} {res.Count}");
    }

    static SetEventRes Places(int type, params (long Id, int Score)[] places)
    {
        // ArgB is the length of the whole list, which can exceed the places given here. Places are
        // numbered from 1 in the order of the arguments; without any, the answer tells only the
        // length.
        var answer = new Entity.Event { ArgA = type, ArgB = 77 };
        for (int i = 0; i < places.Length; i++)
            answer.Variable.Add(
                new Entity.Variable
                {
                    Idx = type,
                    Pid = places[i].Id,
                    Val32 = i + 1,
                    Val64 = places[i].Score,
                    Val = ByteString.CopyFromUtf8("""{"server":4,"data":"aGk="}"""),
                }
            );
        return new() { Event = answer };
    }

    [Fact]
    public void Ranks_are_kept_by_type_and_a_range_is_reported_once_all_its_users_are_known()
    {
        const long Ann = 200000001,
            Bob = 200000002,
            Bot = 5;
        // The player gets an id in the range of Ann and Bob, while 5 is to be taken for a bot.
        self.src!.Id = 200000007;
        var ranks = GameContext.mClient!.mRankMgr;
        var ear = new RankEar();
        WWWNotifier.AddListener(ranks);
        ranks.AddListener(ear);
        ranks.RequestRankMaxNum(1);
        Answer(Places(1));
        ranks.RequestRankListIfOutdated(1, 10, 86400); // so far, only the length of the list is known
        Answer(Places(1, (Ann, 900), (Bot, 800), (200000007, 700)));
        // The address names Ann alone: the bot and the player himself need no record from the
        // server. The bot then remains as the one unknown user.
        Assert.Equal("user/brief?id=200000001&server=3", Asked);
        AnswerUsers(Ann);
        var sheet = ranks.GetRankSheet(1)!;
        Assert.Equal(77, sheet.nMaxNum);
        Assert.Equal(3, sheet.Count);
        Assert.Equal(1, sheet.GetUnknownUserCount());
        Assert.Equal(3, ranks.GetSelfRank(1, true)!.RankOrder);
        // The estimated order is one more than the number of better scores: 850 lies below 900
        // alone and gives 2, 600 gives 4 and 1000 gives 1.
        Assert.Equal([2, 4, 1], new[] { 850, 600, 1000 }.Select(score => sheet.EstimateRankOrderByScore(score)));
        Assert.Equal((4, "hi", true), (sheet.At(0)!.ServerId, sheet.At(0)!.ExtBuf, sheet.At(1)!.isBot));

        ranks.RequestRankRange(1, 1, 2, new("why=known"));
        Answer(Places(1, (Ann, 9), (Bot, 8)));
        // Bob is not known yet, so this range is held back, while the first, with Ann and the bot,
        // is reported at once.
        ranks.RequestRankRange(1, 1, 3, new("why=unknown"));
        Answer(Places(1, (Ann, 9), (Bob, 8)));
        Assert.Equal("list 1,range known 2", string.Join(',', ear.Heard));
        // When the repeats for Bob's record are used up, the range is reported without it, so that
        // the asker is not left waiting.
        for (int i = 0; i < 6; i++)
            Answer("", "no line");
        Assert.Equal("range unknown 2", ear.Heard[^1]);
    }

    sealed class BufferEar(List<string> heard) : GlobalServerBufferStorage.Listener
    {
        public void OnBufferSended(GlobalServerBufferStorage.BufferSendResult res) => heard.Add($"sent {res.bSucc}");

        public void OnBufferRecved(GlobalServerBufferStorage.BufferRecvResult res) =>
            heard.Add($"{res.bSucc} {res.code} {Encoding.UTF8.GetString(res.buf ?? [])}");
    }

    [Fact]
    public void Stored_buffers_are_decoded()
    {
        var heard = new List<string>();
        GlobalServerBufferStorage.Instance.AddListener(new BufferEar(heard));
        GlobalServerBufferStorage.Instance.RequestBuffer(1, "x", null);
        Assert.Empty(web.Requests); // this installation has no such service
        ClientSettings.sPubChatBufferGetURL = "http://buffers";
        foreach (
            string? reply in new[]
            {
                """{"code":0,"buffer":{"chunk":"aGk%2b"}}""",
                """{"code":3}""",
                """{"code":0,"buffer":{"chunk":"aGk%3d"}}""",
                """{"code":0,"buffer":{"chunk":"aGk="}}""",
                "<html>502</html>",
            }
        )
        {
            GlobalServerBufferStorage.Instance.RequestBuffer(1, "a b", null);
            Assert.Equal("http://buffers?id=a%20b", web.Requests[^1].Url);
            Answer(reply);
        }
        // The chunk is Base64 that may come percent-encoded: aGk%2b is read as aGk+ and gives hi>.
        // The five replies lead to four reports.
        Assert.Equal(["True 0 hi>", "False 3 ", "True 0 hi", "False 0 "], heard);
        Assert.Contains(log.Errors, line => line.Contains("GSB Recv Fmt Error"));

        // For a buffer that was sent, a page that is no JSON is still reported as a success.
        WWWNotifier.AddRequest("http://buffers/add", "SendBuffer", null);
        Answer("<html>502</html>");
        Assert.Equal("sent True", heard[^1]);
    }
}
