/*
 * Plays whole flows against a test server that answers over the web and over a connection. Enter
 * must come first: it chooses the gate, passes the platform login, connects, and only then gives
 * the user record to UserSelf. After an action a test calls Wait, which drives the client until
 * the expected state appears.
 */
namespace Orvel.Tests;

/// <summary>Login, mail, ranks, friends and chat, answered by the stand-in server.</summary>
public class LiveSocialTests : OnlineClient, GetAnyNotifier.Listener
{
    // In the game, a script passes these records to the friend manager.
    void GetAnyNotifier.Listener.OnRecvGetAny(GetAnyRes msg)
    {
        if (msg.Type != OBJECT_EVENT)
            return;

        foreach (var any in msg.Item)
            UserSelf.Cur!.mFriendManager.RecvFriendNode(any);
    }

    /// <summary>
    /// Checks the condition before each round and gives up after 500 rounds of 0.05, that is 25
    /// seconds of engine time; the last check turns a timeout into a failed test.
    /// </summary>
    void Wait(Func<bool> so)
    {
        for (int i = 0; i < 500 && !so(); i++)
        {
            engine.Step(0.05f);
            WWWNotifier.DoUpdate();
            Frames(1);
        }
        Assert.True(so());
    }

    void Enter()
    {
        GameServerMgr.Instance.ParseGateConfJson(Get(server.GateUrl), true);
        GameServerMgr.Instance.SelGate(1);
        // This name comes back as sLoginName after DoLoginSDK.
        Settings.Set("Account", "tester");
        PlatformInterface.InitPlatformObject();
        Assert.Equal(ePlatformLoginStatus.none, PlatformInterface.eStatus);
        Wait(() => PlatformInterface.eStatus == ePlatformLoginStatus.idle);
        PlatformInterface.DoLoginSDK("");
        Assert.Equal(
            (ePlatformLoginStatus.loginAuth, "tester"),
            (PlatformInterface.eStatus, PlatformInterface.sLoginName)
        );
        Wait(() => PlatformInterface.eStatus == ePlatformLoginStatus.Succ);

        var gate = GameServerMgr.Instance.mCurGate!;
        GameContext.mNetControl!.StartConnect(gate.ip, gate.port, true);
        Wait(() => login != null);
        // The item table is filled before SetUser, because the user record brings items that the
        // tests look up.
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = ITEM_GOLD, Name = "coins" },
                    new ItemBaseRow { Idx = 10501, MaxStack = 1 },
                },
            }
        );
        UserSelf.Cur!.SetUser(login!.User);
    }

    [Fact]
    public void A_player_logs_in_through_the_platform_and_gets_his_hero_and_items()
    {
        // The script function must exist before Enter, which triggers the call.
        ScriptMgr.Instance.ScriptDoString("Login = { OnAuthOK = function(gates) answer = gates end }", out _);
        Enter();
        ScriptMgr.Instance.ScriptDoString("return answer", out object? answer);
        Assert.Contains("candidates", (string)answer!);
        var user = UserSelf.Cur!;
        Assert.Equal((105, 100L, 1), (user.mRole!.RoleCls, user.mPackage.GetGoldNum(), user.UserLvl));
        Assert.True(user.mRole.MainAttr!.hp > 0);
        Assert.NotNull(user.mRole.GetItemByField(1));

        // Splitting a text such as {"channel":"vatri", "token": "x" at the quotes gives a brace,
        // channel, a colon, vatri, a comma, token, a colon and x, so counted from 0 the token is
        // part 7.
        string token = PlatformInterface.sLoginParam.Split('"')[7];
        Assert.DoesNotContain(log.Infos, line => line.Contains(token) || line.Contains("tester"));
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        Wait(() => user.mPackage.GetGoldNum() == 300);
    }

    [Fact]
    public void A_player_takes_a_mail_sees_the_ranks_makes_a_friend_and_chats()
    {
        Enter();
        GetAnyNotifier.AddListener(this);
        var user = UserSelf.Cur!;
        user.mMailManager.RequestMailList();
        Wait(() => user.mMailManager.mNormalMails.Count > 0);
        var mail = user.mMailManager.mNormalMails.GetAExtractableMail()!;
        // Both amounts are taken before the extraction, so that the expected sum does not depend
        // on what the extraction changes.
        long gold = user.mPackage.GetGoldNum(),
            gift = mail.GetItemList().GetItemNum(ITEM_GOLD);
        user.mMailManager.RequestMailExtract(new List<GameMail> { mail });
        Wait(() => !mail.CanExtractItem());
        Wait(() => user.mPackage.GetGoldNum() == gold + gift);

        ClientSettings.nBotIdxUpperBound = 1000;
        client.mRankMgr.RequestRankList(RANK_COMBAT, 10);
        WWWNotifier.AddListener(client.mRankMgr);
        // More than one entry is needed so that First below finds somebody other than the player.
        Wait(() =>
            client.mRankMgr.GetRankSheet(RANK_COMBAT) is { Count: > 1 } sheet && sheet.GetUnknownUserCount() == 0
        );
        long neighbour = client.mRankMgr.GetRankSheet(RANK_COMBAT)!.lstRank.First(item => item.usr != user).pid;

        user.mFriendManager.ReqAddFriend(neighbour);
        Wait(() => user.mFriendManager.GetFriendsByStatus(1).Count == 1);
        Assert.Equal(1, client.mRankMgr.GetFriendSheet(RANK_COMBAT).Count);
        user.mFriendManager.ReqDelFriend(neighbour);
        Wait(() => user.mFriendManager.GetFriendsByStatus(1).Count == 0);

        _ = ChatMgr.Instance; // listens from now on
        GameSend.SendChatToPlayer("hello", neighbour);
        Wait(() => ChatMgr.Instance.GetPrivateChatSession(neighbour) != null);
    }
}
