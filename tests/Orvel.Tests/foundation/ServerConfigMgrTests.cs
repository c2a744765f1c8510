/*
 * Checks how configuration tables get from a server into the game: a list of hashes is asked for
 * first, then only the tables whose cached file does not fit, and what arrives is checked, cached
 * and parsed. The tests that call Run answer through a fake web from two dictionaries, so the
 * announced hash and the delivered bytes can be made to disagree. Run requests and plays a few
 * frames, Restart drops the state in memory but keeps the files, and chaining the two shows what
 * the cache does. One test uses a local server instead, where real time passes.
 */
using Google.Protobuf;
using Orvel.StandIn;

namespace Orvel.Tests;

public class ServerConfigMgrTests : CleanState
{
    readonly FakeWeb web = new();
    readonly Dictionary<int, byte[]> served = [];
    /// <summary>
    /// The hash list is computed from these bytes, not from those in served. Changing only one of
    /// the two gives a table that is missing or does not fit its hash.
    /// </summary>
    readonly Dictionary<int, byte[]> listed = [];
    readonly List<string> asked = [];
    bool listsUpperCase;

    public ServerConfigMgrTests()
    {
        GameServerMgr.Instance.mCurGate = new() { APIHost = "https://api", confbranch = "main" };
        Serve(
            CFG_ITEM_BASE,
            new Config.ItemBase
            {
                Item =
                {
                    new ItemBaseRow { Idx = 501001, Name = "gold" },
                },
            }
        );
        Serve(
            CFG_UPGRADE_BASE,
            new Config.UpgradeBase
            {
                Item =
                {
                    new UpgradeBaseRow
                    {
                        Idx = 1001,
                        Type = ATTR_UPGRADE_LEVEL,
                        Lvl = 1,
                        Exp = 100,
                    },
                },
            }
        );
        web.Answer = Answer;
    }

    void Serve(int type, IMessage table) => served[type] = listed[type] = table.ToByteArray();

    void Answer(FakeWeb.Request request)
    {
        asked.Add(request.Url["https://api/v1/bigworld/config".Length..]);
        var reply = new GetAnyRes();
        // The hash is taken over the Base64 text of a table, not over its raw bytes, and the
        // client has to compute it the same way to accept anything.
        if (request.Url.Contains("/list?"))
            foreach (var (type, table) in listed)
                reply.Item.Add(
                    new Entity.Any
                    {
                        Data = new Entity.ConfigBrief
                        {
                            ConfigType = type,
                            Hashstr = GameUtils.Hash_MD5_32(Convert.ToBase64String(table), listsUpperCase),
                        }.ToByteString(),
                    }
                );
        else
            foreach (var (type, table) in served)
                if (request.Url.Contains($"&file={type}"))
                    reply.Item.Add(new Entity.Any { Type = type, Data = ByteString.CopyFrom(table) });
        // Cuts the closing brace and adds a field that GetAnyRes does not know, so the reader has
        // to skip unknown fields. The reply needs at least one item, since the added text begins
        // with a comma.
        FakeWeb.Done(request, JsonFormatter.Default.Format(reply)[..^1] + ",\"newField\":1}");
    }

    /// <summary>
    /// Plays ten frames of 0.02 s, enough for the list and then the tables to be answered at once
    /// by the fake web. The result is 2 when loading is complete, 1 while an answer is awaited and
    /// 0 if no request could begin.
    /// </summary>
    int Run()
    {
        asked.Clear();
        ServerConfigMgr.Instance.RequestConfig();
        for (int i = 0; i < 10; i++)
        {
            engine.Step(0.02f);
            WWWNotifier.DoUpdate();
        }
        return ServerConfigMgr.Instance.nStatus;
    }

    /// <summary>The program starts again, with the files and the gate that it had.</summary>
    void Restart()
    {
        // The gate is taken out before the reset and put back after it, because without a gate Run
        // would end at 0.
        var gate = GameServerMgr.Instance.mCurGate;
        StaticState.ResetAll();
        GameServerMgr.Instance.mCurGate = gate;
    }

    static string CacheFile(int type) => Path.Combine(VornPlatformUtils.GetPersistPath(), "conf", type + ".bytes");

    [Fact]
    public void Tables_come_from_the_cache_until_they_have_changed_or_are_damaged()
    {
        Assert.Equal(2, Run());
        Assert.Equal(["/list?branch=main", "?branch=main&file=1101&file=1701"], asked);
        Assert.Equal(served[CFG_ITEM_BASE], File.ReadAllBytes(CacheFile(CFG_ITEM_BASE)));

        // Memory is empty now, but both files still fit the listed hashes, so the list is the only
        // request.
        Restart();
        Assert.Null(ItemBaseConf.Instance.Find(501001));
        Assert.Equal(2, Run());
        Assert.Equal(["/list?branch=main"], asked);
        Assert.Equal(
            ("gold", 100),
            (ItemBaseConf.Instance.Find(501001)?.Name, RoleExpConf.Instance.GetExpConfByLevel(1))
        );

        Restart();
        // The new name changes the listed hash of 1101, and the bytes written below spoil the file
        // of 1701. Both are fetched again, and the spoiled file is replaced without an error.
        Serve(
            CFG_ITEM_BASE,
            new Config.ItemBase
            {
                Item =
                {
                    new ItemBaseRow { Idx = 501001, Name = "coins" },
                },
            }
        );
        File.WriteAllBytes(CacheFile(CFG_UPGRADE_BASE), [1, 2, 3]); // damaged on disk
        Run();
        Assert.Equal(["/list?branch=main", "?branch=main&file=1101&file=1701"], asked);
        Assert.Equal(
            ("coins", 100),
            (ItemBaseConf.Instance.Find(501001)?.Name, RoleExpConf.Instance.GetExpConfByLevel(1))
        );
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_table_with_another_hash_than_the_listed_one_is_never_cached()
    {
        Run();
        Restart();
        Serve(CFG_ITEM_BASE, new Config.ItemBase { Item = { new ItemBaseRow { Idx = 1 } } });
        // The listed hash still belongs to the table above while other bytes arrive. The manager
        // starts over once from the list and then completes with the cached table.
        served[CFG_ITEM_BASE] = [10, 0];
        Assert.Equal(2, Run());
        Assert.Equal(4, asked.Count); // list and tables, and both once more
        Assert.Equal(2, log.Errors.Count(e => e.StartsWith("conf 1101 is not the listed one")));
        Assert.Equal("gold", ItemBaseConf.Instance.Find(501001)?.Name); // the old file still serves
    }

    [Fact]
    public void A_table_is_used_even_if_it_cannot_be_cached_and_its_hash_is_in_capitals()
    {
        listsUpperCase = true;
        // A directory with the name of the temporary file makes the write to the cache fail,
        // although the download succeeds.
        Directory.CreateDirectory(CacheFile(CFG_ITEM_BASE) + ".new");
        // The tuple is evaluated from left to right, so nMissingCount is read after the run.
        Assert.Equal((2, 0), (Run(), ServerConfigMgr.Instance.nMissingCount));
        Assert.Equal("gold", ItemBaseConf.Instance.Find(501001)?.Name);
    }

    [Fact]
    public void Missing_and_unreadable_tables_do_not_keep_the_others_from_loading()
    {
        served.Remove(CFG_UPGRADE_BASE);
        served[CFG_ITEM_GROUP] = listed[CFG_ITEM_GROUP] = [10, 99]; // the hash is right, but the bytes are no table
        served[12345] = listed[12345] = [1]; // a type that this client does not know
        Assert.Equal(2, Run());
        Assert.Equal("gold", ItemBaseConf.Instance.Find(501001)?.Name);
        Assert.Equal(
            ["conf 1701 is listed, but did not come", "conf 1102 cannot be read"],
            log.Errors.Select(e => e.Split(':')[0])
        );
        // A fitting hash is not enough to be cached: a known type must also be readable, while the
        // unknown type is kept as it came.
        Assert.False(File.Exists(CacheFile(CFG_ITEM_GROUP)));
        Assert.True(File.Exists(CacheFile(12345)));
    }

    [Fact]
    public void Without_a_readable_answer_the_tables_are_waited_for_and_can_be_requested_again()
    {
        web.Answer = r => FakeWeb.Done(r, "<html>maintenance</html>");
        Assert.Equal(1, Run());
        Assert.StartsWith("GetConfigBrief: the answer cannot be read", log.Errors[0]);

        // The request stays open, so its answer is given by hand below. The normal Answer must be
        // back before the next run, because the tables are asked for after the list.
        web.Answer = _ => { };
        Assert.Equal(1, Run()); // no answer yet, and nothing blocked
        foreach (var request in web.Requests)
            Answer(request);
        web.Answer = Answer;
        Assert.Equal(2, Run());

        Restart();
        GameServerMgr.Instance.mCurGate = null;
        log.Errors.Clear();
        Assert.Equal(0, Run());
        ServerConfigMgr.Instance.RequstConfigDetail([1]);
        Assert.Equal(["RequestConfig Error: no gate", "RequestConfig Error: no gate"], log.Errors);
    }

    [Fact]
    public void Tables_load_from_a_server_that_is_slow_wrong_or_gone_for_a_while()
    {
        HttpCall.Transport = null!;
        var options = new StandInOptions { Tables = SampleTables.Make(), Faults = $"slow=100;hash={CFG_SCENE_ATTR}" };
        var server = StandInServer.Start(options);
        // The port of the first server is kept, so that the second one starts where the client
        // still sends its requests.
        options.Port = server.Port;
        using (var gates = HttpCall.Get(server.GateUrl))
        {
            Wait(() => gates.IsDone);
            GameServerMgr.Instance.ParseGateConfJson(gates.Text, true);
        }
        GameServerMgr.Instance.SelGate(1);
        ServerConfigMgr.Instance.RequestConfig();
        Wait(() => ServerConfigMgr.Instance.nStatus == (int)ServerConfigMgr.eStatus.complete);
        Assert.NotNull(SceneConfMgr.Instance.GetSceneConf(1001));
        Assert.Null(SceneConfMgr.Instance.mSceneAttrConf); // listed with a wrong hash
        Assert.False(File.Exists(CacheFile(CFG_SCENE_ATTR)));
        Assert.Equal(3, log.Errors.Count); // the table came twice with another hash, and then was reported as missing

        // The log is not cleared here, so the count of 3 at the end shows that the outage added no
        // error.
        Restart();
        FillConfig();
        server.Faults.Set("http=500:/v1/bigworld/config/list");
        ServerConfigMgr.Instance.RequestConfig();
        Step(30);
        server.Dispose(); // the request is sent again until somebody answers
        Step(250);
        Assert.Equal((int)ServerConfigMgr.eStatus.requesting, ServerConfigMgr.Instance.nStatus);
        // Without faults the table that had the wrong hash arrives too, and no new call to
        // RequestConfig is needed.
        options.Faults = "";
        using var again = StandInServer.Start(options);
        Wait(() => ServerConfigMgr.Instance.nStatus == (int)ServerConfigMgr.eStatus.complete);
        Assert.NotNull(SceneConfMgr.Instance.mSceneAttrConf);
        Assert.Equal(3, log.Errors.Count);

        void Wait(Func<bool> done)
        {
            for (int i = 0; i < 1000 && !done(); i++)
                Step(1);
            Assert.True(done());
        }

        // The server works in real time, so each step sleeps for as long as the frame that it
        // plays.
        void Step(int times)
        {
            for (; times > 0; times--)
            {
                Thread.Sleep(5);
                engine.Step(0.005f);
                WWWNotifier.DoUpdate();
            }
        }
    }

    [Fact]
    public void Every_type_of_table_has_a_class_that_reads_it()
    {
        // An empty buffer is a valid protobuf message without fields, so every type can be parsed
        // without sample rows, and the managers below must report completion even then.
        int[] types =
        [
            CFG_ROLE_ATTR,
            CFG_ROLE_ATTR_CALC,
            CFG_SCENE_ATTR,
            CFG_WORD_FILTER,
            CFG_EVENT_BASE,
            CFG_EVENT_TIMER,
            CFG_ATTR_GROUP,
            CFG_ATTR_COMBAT,
            CFG_ITEM_BASE,
            CFG_ITEM_GROUP,
            CFG_ITEM_MAP,
            CFG_ITEM_MALL,
            CFG_ITEM_TRANSFORM,
            CFG_QUEST_BASE,
            CFG_SCENE_BASE,
            CFG_UPGRADE_BASE,
            CFG_VARIABLE_BASE,
            CFG_LP_LEVEL,
        ];
        foreach (int type in types)
            ServerConfigMgr.Instance.SetConfigFromBuffer(type, []);
        Assert.Empty(log.Errors);
        Assert.True(ShopMgr.Instance.data_complete);
        Assert.True(QuestConfMgr.Instance.data_complete);
        Assert.True(VariableConf.Instance.data_complete);
        Assert.True(SysTimerConf.Instance.data_complete);
    }

    [Fact]
    public void A_damaged_table_does_not_replace_the_one_before()
    {
        ServerConfigMgr.Instance.SetConfigFromBuffer(CFG_SCENE_BASE, []);
        ServerConfigMgr.Instance.SetConfigFromBuffer(CFG_SCENE_BASE, [1, 2]);
        Assert.Single(log.Errors);
        Assert.NotNull(SceneConfMgr.Instance.mSceneBaseConf);
    }
}
