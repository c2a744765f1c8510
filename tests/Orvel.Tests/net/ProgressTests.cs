/*
 * Plays a client's actions against a server in the same process and checks the record that the
 * server keeps of the player. Do sends one event and returns the code of its answer; User logs in
 * again, because the answer to a login carries the whole record. Between the two, tests replace
 * tables, move the clock or restart the server, and the next login shows what it made of that.
 */
using Orvel.Packing;
using Orvel.StandIn;

namespace Orvel.Tests;

/// <summary>What the stand-in server makes of a player's actions.</summary>
public class ProgressTests : OnlineClient
{
    /// <summary>The record as the server has it now.</summary>
    Entity.User User()
    {
        // Logging in again is a step of its own and not just a look: it connects anew, and the
        // server may adapt the record to changed tables before it answers.
        LogIn();
        return login!.User;
    }

    /// <summary>
    /// Adds up all entries of the kind, so it does not matter how the server splits them; a kind
    /// the player lacks gives 0.
    /// </summary>
    static long Count(Entity.User user, int kind) => user.Item.Where(item => item.Idx == kind).Sum(item => item.Num);

    /// <summary>
    /// Throws if the quest is missing or listed twice, so a progress of 0 means that the quest is
    /// there.
    /// </summary>
    static int Progress(Entity.User user, int quest) => user.Quest.Single(other => other.Idx == quest).ProgS;

    /// <summary>
    /// Sends an event and plays one frame, which is enough because the server answers within the
    /// process. The handler stores the code in a local of this call, and -1 is returned if no
    /// answer came in that frame.
    /// </summary>
    int Do(int evt, int a, int b = 0)
    {
        int code = -1;
        network.m_handler.RegisterHandler(
            "msg.SetEvent.Res",
            pack =>
            {
                var res = SetEventRes.Parser.ParseFrom(pack.contentbuf);
                pack.pack_parsed = res;
                code = res.Code;
            }
        );
        GameSend.SendEvent2(evt, a, b);
        Frames(1);
        return code;
    }

    [Fact]
    public void Stages_open_in_order_and_a_win_brings_rewards_progress_levels_and_a_hero()
    {
        LogIn();
        // Stage 1002 is refused until 1001 has been won; after the two wins below, the same
        // request is accepted.
        Assert.Equal(RC_SCENE_ENTER_PRIOR_NEEDED, Do(EVENT_SCENE_ENTER, 1002));
        Assert.Equal(RC_OK, Do(EVENT_SCENE_AUTO, 1001));
        Assert.Equal(RC_OK, Do(EVENT_SCENE_AUTO, 1001));
        Assert.Equal(RC_OK, Do(EVENT_SCENE_ENTER, 1002));
        Assert.Equal(1002, UserFunc.GetVariableNum(VARIABLE_USER_SCENE, 0));

        var user = User();
        Assert.Equal(100 + 200 + 80, Count(user, ITEM_GOLD)); // the first win brings 200, the others 80
        // Two wins cost 6 each, which leaves 108; neither the refused entry nor the accepted one
        // took anything.
        Assert.Equal(120 - 2 * 6, Count(user, ITEM_STRENGTH));
        // The progress of this quest is the number of a stage, while the two below count: one
        // stops at 1 after two wins, the other reaches 2.
        Assert.Equal(1001, Progress(user, 100001));
        Assert.Equal(1, Progress(user, 110001));
        Assert.Equal(2, Progress(user, 115001));
        Assert.Equal([105, 106], user.Role.Select(role => role.Cls));
        // 100 points from the first win; the first level takes 80 of them, and the next one adds 200 HP.
        Assert.Equal(
            (2, 20),
            (
                user.Attr.Single(attr => attr.Type == ATTR_UPGRADE_LEVEL).Lvl,
                user.Attr.Single(attr => attr.Type == ATTR_UPGRADE_LEVEL).Exp
            )
        );
        Assert.Equal(
            1000 + 200,
            user.Role[0].Attr.Single(attr => attr.Type == ATTR_TOTAL).Item.Single(item => item.Type == ATTR_HP).Val
        );
    }

    /// <summary>
    /// Changes the hero table under a running server. A hero appears at the next login once the
    /// stage in joins_after has been won, and one no longer in the table disappears.
    /// </summary>
    [Fact]
    public void Players_get_and_lose_heroes_when_the_table_changes()
    {
        LogIn();
        Do(EVENT_SCENE_AUTO, 1001);
        Assert.Equal([105, 106], Heroes("105\t1\t10501", "106\t2\t10601\t1001"));
        // 105 has left the table, 108 joins because 1001 is won, and 109 stays away because 1002
        // is not.
        Assert.Equal([106, 108], Heroes("106\t2\t10601", "108\t1\t10601\t1001", "109\t1\t10601\t1002"));
        // The line-up must lose 105 as well, or it would name a hero that the player no longer
        // has.
        Assert.Equal([106], login!.User.Evt.Single().Args.Select(place => place.Idx));
        Do(EVENT_SCENE_AUTO, 1002);

        Assert.Equal([105, 106], Heroes("105\t1\t10501", "106\t2\t10601\t1001"));
        // 105 is back among the heroes but not in the line-up, which stays as it was.
        Assert.Equal([106], login.User.Evt.Single().Args.Select(place => place.Idx));
        // A single distinct level means that 105 has not fallen behind, although it was away
        // during the second win.
        Assert.Single(
            login.User.Role.Select(role => role.Attr.Single(attr => attr.Type == ATTR_UPGRADE_LEVEL).Lvl).Distinct()
        );

        IEnumerable<int> Heroes(params string[] rows)
        {
            // A row may end before joins_after, as that of 105 does; such a hero needs no win.
            string table = string.Join('\n', ["cls\tgrade\tweapon\tjoins_after", .. rows]);
            server.Options.Tables.Add(ServerTable.Read("Hero", table));
            return User().Role.Select(role => role.Cls);
        }
    }

    /// <summary>
    /// With the bounds the wrong way round, the lower one is what is given. The second case puts it
    /// at the top of the int range, where careless arithmetic on the range would overflow.
    /// </summary>
    [Theory]
    [InlineData(5, 3)]
    [InlineData(int.MaxValue, 1)]
    public void A_reward_whose_least_is_above_its_most_is_given(int least, int most)
    {
        var reward = new ItemGroupRow
        {
            Evt = EVENT_SCENE_PASS_N,
            ArgA = 1001,
            ItemIdx = ITEM_YUANBAO,
            ItemNumMin = least,
            ItemNumMax = most,
        };
        server.Options.Tables.Add(CFG_ITEM_GROUP, new Config.ItemGroup { Item = { reward } });
        LogIn();
        Do(EVENT_SCENE_AUTO, 1001);
        Assert.Equal(RC_OK, Do(EVENT_SCENE_AUTO, 1001));
        // The stage is won twice but the total is the amount of one reward, so this row pays for
        // only one of the wins.
        Assert.Equal(least, Count(User(), ITEM_YUANBAO));
    }

    [Fact]
    public void Steps_of_quests_and_stars_of_stages_are_rewarded_once()
    {
        LogIn();
        Do(EVENT_SCENE_AUTO, 1001);
        // One win has brought the quest to 1, so step 2 is not reached yet. Step 1 can be claimed
        // once, and the second claim is refused with another code.
        Assert.Equal(RC_QUEST_NOT_FINISHED, Do(EVENT_QUEST_PROG_C_SET, 110001, 2));
        Assert.Equal(RC_OK, Do(EVENT_QUEST_PROG_C_SET, 110001, 1));
        Assert.Equal(RC_QUEST_FINISHED, Do(EVENT_QUEST_PROG_C_SET, 110001, 1));
        // Taken as bits, 3 and 4 together make 7, so the third call adds nothing new: the progress
        // ends at 3 and the reward of 20 comes once.
        Do(EVENT_VARIABLE_SET, VARIABLE_SECTOR_LEVEL + 1001, 3);
        Do(EVENT_VARIABLE_SET, VARIABLE_SECTOR_LEVEL + 1001, 4);
        Do(EVENT_VARIABLE_SET, VARIABLE_SECTOR_LEVEL + 1001, 7);

        var user = User();
        Assert.Equal(100 + 200 + 50, Count(user, ITEM_GOLD)); // at the start, for the first win, for the step
        Assert.Equal(20, Count(user, ITEM_YUANBAO));
        Assert.Equal((3, 3), (Progress(user, 100101), Progress(user, 100102)));
    }

    [Fact]
    public void A_new_day_renews_energy_and_daily_quests_and_is_announced()
    {
        LogIn();
        Do(EVENT_SCENE_AUTO, 1001);
        Assert.Equal(RC_OK, Do(EVENT_SCENE_AUTO, 1001));
        // The clock goes from 12:00 to 01:00 of the next day. Nothing happens until Tick lets the
        // server notice, and the frame after it brings the news to the client.
        now = now.AddHours(13);
        server.Tick();
        Frames(1);
        Assert.Equal((int)now.ToUnixTimeSeconds(), GameTime.CurServerTime); // set anew: the machine may have slept
        // One hour before the new time is midnight, the moment at which the day changed, not the
        // moment at which the server noticed.
        Assert.Equal(
            (int)now.AddHours(-1).ToUnixTimeSeconds(),
            client.mSysVarList.GetVariableStamp(VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY, 0)
        );

        var user = User();
        Assert.Equal((120, 0), (Count(user, ITEM_STRENGTH), Progress(user, 115001)));
    }

    [Fact]
    public void Progress_and_line_ups_survive_a_restart_and_a_damaged_file_is_put_aside()
    {
        string file = Path.Combine(Files.Data, "standin.json");
        // Start only replaces the field, so the server from the constructor has to be ended here.
        // The new one gets a data file, which the first one lacked.
        server.Dispose();
        var options = new StandInOptions
        {
            Listen = false,
            Tables = SampleTables.Make(),
            Clock = () => now,
            DataFile = file,
        };
        Start(options);
        LogIn();
        Do(EVENT_SCENE_AUTO, 1001);
        // Puts hero 106 in the main place of line-up 1. The id is read from the server's record,
        // where 106 is the second hero after the win.
        var team = GameSend.NewSendEvent();
        (team.Event.Idx, team.Event.ArgA) = (EVENT_ROLE_TEAM, 1);
        team.Event.Args.Add(
            new Entity.EventArg
            {
                Idx = 106,
                Id = server.RecordOf(login!.User.Id).Role[1].Id,
                Num = AT_MAINROLE,
            }
        );
        GameSend.SendEventPack(team);
        Frames(1);

        // The file is examined after the server has ended. Splitting the login parameter at its
        // quotes gives channel at 1, its value at 3, token at 5 and the token itself at 7.
        server.Dispose();
        // The login token must not stand in a file.
        Assert.DoesNotContain(PlatformInterface.sLoginParam.Split('"')[7], File.ReadAllText(file));
        Start(options);
        GameSend.SendEvent(EVENT_SCENE_MUL, 1); // fails, and the client comes back by itself with its old token
        Frames(25);
        Assert.Equal(100 + 200, Count(login!.User, ITEM_GOLD));
        Assert.Equal(106, Assert.Single(login.User.Evt).Args[0].Idx);

        server.Dispose();
        File.WriteAllText(file, "{ not a save");
        Start(options);
        // The gold is still there although the file was overwritten with nonsense, so the server
        // has to recover it from another copy. The damaged file is kept under a name ending in
        // .bad, and one error is logged.
        Assert.Equal(100 + 200, Count(User(), ITEM_GOLD));
        Assert.Single(Directory.GetFiles(Files.Data, "standin.json.*.bad"));
        Assert.Single(log.Errors, line => line.Contains("damaged"));
    }

    [Fact]
    public void Tables_are_listed_with_their_hash()
    {
        // Makes the server list a false hash for table 1501, so that a match and a mismatch can
        // both be seen.
        server.Faults.Set("hash=1501");
        var list = ProtoUtils
            .ParseReply<GetAnyRes>(Get("http://127.0.0.1/v1/bigworld/config/list?branch=main"))
            .Item.Select(any => Entity.ConfigBrief.Parser.ParseFrom(any.Data))
            .ToDictionary(brief => brief.ConfigType, brief => brief.Hashstr);
        var files = ProtoUtils
            .ParseReply<GetAnyRes>(Get("http://127.0.0.1/v1/bigworld/config?branch=main&file=1501&file=1102"))
            .Item;
        Assert.Equal([1501, 1102], files.Select(file => file.Type));
        // The hash is taken over the base64 text of the data, not over its raw bytes.
        var hashes = files.Select(file =>
            Convert.ToHexStringLower(
                System.Security.Cryptography.MD5.HashData(System.Text.Encoding.ASCII.GetBytes(file.Data.ToBase64()))
            )
        );
        Assert.Equal([false, true], files.Zip(hashes, (file, hash) => list[file.Type] == hash));
    }

    [Fact]
    public void Client_and_server_talk_over_real_sockets_and_the_client_comes_back()
    {
        server.Dispose();
        var options = new StandInOptions { Tables = SampleTables.Make() };
        Start(options);
        (TcpLink.Transport, HttpCall.Transport) = (null!, null!);
        // Start chose the ports, and they are fixed here because the client will redial the same
        // ones.
        options.Port = server.Port;
        options.GamePort = server.GamePort; // for the second start

        LogIn();
        Until(() => GameTime.IsServerTimeValid());
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        Until(() => UserFunc.GetVariableNum(VARIABLE_SECTOR_LEVEL_PASSED + 1001, 0) == 1);

        server.Dispose();
        Until(() => !network.IsConnected());
        // A request made while the link is down is what brings the client to connect again.
        GameSend.SendVariable(1500, 7);
        // Calls the server directly, because the helper Start would put the in-process transports
        // back and the sockets would no longer be used.
        server = StandInServer.Start(options);
        Until(() => login!.Code == RC_LOGIN_INVALID_TOKEN); // nothing was saved, so the new server knows nobody
    }
}
