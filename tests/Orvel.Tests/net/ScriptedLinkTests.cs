/*
 * Runs Lua calls against the client and checks the frames they put on the wire, or feeds in a
 * server frame and checks what the script heard. Wire takes the place of the TCP transport: Write
 * cuts each outgoing frame into name and body for Sent, and Receive lays one frame into Incoming
 * and runs an update of the network to have it read. The constructor connects the client through
 * Wire before a test starts and gives the scripts the globals Send and Echo. The last tests use
 * the same scripts for small services that need no link.
 */
using System.Buffers.Binary;
using System.Text;
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>What scripts can send and hear beyond the sample game's needs, as it stands on the wire.</summary>
public class ScriptedLinkTests : CleanState
{
    /// <summary>A peer that keeps what it is sent, and says what the test gives it.</summary>
    sealed class Wire : ITcpTransport, ITcpConnection
    {
        /// <summary>
        /// In the order of writing, with one entry for each call of Write, which is taken to hold
        /// exactly one whole frame.
        /// </summary>
        public readonly List<(string Name, byte[] Body)> Sent = [];

        public MemoryStream Incoming { get; set; } = new();
        public LinkState State => LinkState.Open;
        /// <summary>
        /// The bytes not yet read; 0 for the empty stream at the start and again once a frame has
        /// been read to its end.
        /// </summary>
        public int Available => (int)(Incoming.Length - Incoming.Position);

        /// <summary>
        /// Transport and connection are the same object, so what is sent on any connection lands in
        /// one list.
        /// </summary>
        public ITcpConnection Open(string host, int port) => this;

        public int Read(byte[] into, int at, int count) => Incoming.Read(into, at, count);

        public void Write(byte[] from, int count)
        {
            // The length of the name is at byte 4, the name at byte 8, and the body follows up to
            // count. For msg.Echo.Req, with 12 letters, the body starts at byte 20. The end is
            // count and not the length of the array, which may be longer than the frame.
            int name = BinaryPrimitives.ReadInt32LittleEndian(from.AsSpan(4));
            Sent.Add((Encoding.ASCII.GetString(from, 8, name), from[(8 + name)..count]));
        }

        public void Dispose() { }
    }

    readonly Wire wire = new();
    readonly NetworkManager network = new();

    public ScriptedLinkTests()
    {
        // Has to be set before ConnectToServer, or the link would be opened through another
        // transport. The user id 7 given below is the sid=7 that the chat cases expect.
        TcpLink.Transport = wire;
        GameContext.mClient = new Client();
        GameContext.mCurGameMode = new GameMode(null);
        GameContext.mNetworkManager = network;
        GameContext.mMsgHandler = new ClientMsgHandler(network.m_handler);
        UserSelf.Cur!.src = new() { Id = 7 };
        network.ConnectToServer("127.0.0.1", 1);
        network.Update(0);
        Run("Send, Echo = ScriptInterface.GameSend, ScriptInterface.GameModule.ServerEchoMgr");
    }

    /// <summary>
    /// Fails the test at once if the script does not run, so a null result means that the script
    /// returned nothing or nil.
    /// </summary>
    static object? Run(string source)
    {
        Assert.True(ScriptMgr.Instance.ScriptDoString(source, out object? result));
        return result;
    }

    /// <summary>
    /// Replaces the stream, so bytes left from an earlier frame would be dropped. The single update
    /// has to take in the whole frame.
    /// </summary>
    void Receive(string name, IMessage message)
    {
        wire.Incoming = new MemoryStream(HostileFrames.Frame(name, message.ToByteArray(), null));
        network.Update(0);
    }

    /// <summary>
    /// Each case gives the Lua call and then the expected event number, ArgA, Arg64 and text. The
    /// 21 in the item cases is the id of the sword made in the test.
    /// </summary>
    [Theory]
    [InlineData("SendCreateTeam('us')", EVENT_CONTAINER_CREATE, OBJECT_TEAM, 0, "us")]
    [InlineData("SendJoinTeam(9)", EVENT_CONTAINER_ADD, OBJECT_TEAM, 9, "")]
    [InlineData("SendExitTeam(9)", EVENT_CONTAINER_DEL, OBJECT_TEAM, 9, "")]
    [InlineData("SendTeamChatPrivate('go', 9)", EVENT_CHAT, CHAT_CHANNEL_PERSONAL, 9, "text=go;sid=7;slvl=1")]
    [InlineData("SendChatWithAudioID(2, 9, 'a1', 3)", EVENT_CHAT, CHAT_CHANNEL_PERSONAL, 9, "sid=7;aid=a1;alen=3")]
    [InlineData("SendItemAssignField(sword, 2, nil)", EVENT_VARIABLE_SET, VARIABLE_SEGMENT_ITEM_ARMED + 2, 21, "")]
    [InlineData(
        "SendItemAssignFieldWithParent(sword, 5, 2)",
        EVENT_VARIABLE_SET,
        VARIABLE_SEGMENT_ITEM_ARMED + 2,
        21,
        ""
    )]
    [InlineData("SendArmItemToAnother(sword, 2, sword)", EVENT_ITEM_ARM, 2, 21, "")]
    [InlineData("SendUnArmItemToAnother(2, sword)", EVENT_ITEM_UNARM, 2, 0, "")]
    public void The_call_of_a_script_sends_its_event(string call, int idx, int argA, long arg64, string text)
    {
        // A script text cannot contain a C# object, so this function takes the item as an argument
        // and keeps it in the global sword, where the call under test finds it.
        Run("function Keep(item) sword = item end");
        ScriptMgr.Instance.ScriptStaticCall("Keep", ScriptUtils.GetParams1(new Item(new() { Id = 21, Idx = 10501 })));
        Run("Send." + call);

        // Exactly one frame may have been sent, which also shows that connecting sends none.
        Entity.Event sent = SetEventReq.Parser.ParseFrom(Assert.Single(wire.Sent).Body).Event;
        Assert.Equal(idx, sent.Idx);
        Assert.Equal(argA, sent.ArgA);
        Assert.Equal(arg64, sent.Arg64);
        // A separator at the end of the text does not matter to the comparison.
        Assert.Equal(text, sent.ArgStr.TrimEnd(';'));
    }

    [Fact]
    public void Echoes_commands_and_requests_built_by_hand_go_out()
    {
        Run(
            """
            Echo:SendHeartBeat()
            Echo:RequestEcho(2)
            Send.SendChatWFuncs('/rain')
            Send.SendChatWFuncs('//ran = true')
            local request = Send.NewSendEvent()
            Send.EventAddArgInt(request, 4)
            Send.EventAddArgLong(request, 1 << 40)
            Send.SendEventPack(request)
            """
        );

        // Five calls send something or run, but only four frames go out: the text with two slashes
        // is run as Lua in the client, which sets ran, while one slash sends a command without the
        // slash.
        Assert.Equal(
            ["msg.Echo.Req", "msg.Echo.Req", "msg.GameMaster.Req", "msg.SetEvent.Req"],
            wire.Sent.Select(frame => frame.Name)
        );
        Assert.Equal([100, 2], wire.Sent.Take(2).Select(frame => EchoReq.Parser.ParseFrom(frame.Body).Flag));
        Assert.Equal("rain", GameMasterReq.Parser.ParseFrom(wire.Sent[2].Body).Cmd);
        var args = SetEventReq.Parser.ParseFrom(wire.Sent[3].Body).Event.Args;
        // An int goes into Idx of its own argument and a long into Id. The value 1 << 40 does not
        // fit 32 bits and would become 0 if it were cut to an int.
        Assert.Equal((4, 1L << 40), (args[0].Idx, args[1].Id));
        Assert.Equal(true, Run("return ran and Echo:GetFlag(2, false)"));
    }

    [Fact]
    public void Scripts_hear_of_updates_of_containers()
    {
        // An empty message has code 0 by default, so heard becomes true; it would stay nil if the
        // listener were not called.
        Run("ContainerUpdateNotifier.AddLuaListener(function(update) heard = update.code == 0 end, nil)");
        Receive("msg.UpdateContainer.Res", new UpdateContainerRes());
        Assert.Equal(true, Run("return heard"));
    }

    [Fact]
    public void A_table_that_the_server_pushes_takes_effect()
    {
        var items = new Config.ItemBase
        {
            Item =
            {
                new ItemBaseRow { Idx = 5, Name = "new" },
            },
        };
        // The table is packed twice: its bytes go into an Entity.Config, whose Idx tells which
        // table it is, and that goes into an Entity.Any marked OBJECT_CONFIG.
        var table = new Entity.Config { Idx = CFG_ITEM_BASE, Data = items.ToByteString() };
        Receive(
            "msg.GetAny.Res",
            new GetAnyRes
            {
                Item =
                {
                    new Entity.Any { Type = OBJECT_CONFIG, Data = table.ToByteString() },
                },
            }
        );
        Assert.Equal("new", ItemBaseConf.Instance.Find(5)?.Name);
    }

    /// <summary>
    /// Where calls are joined with "or", each of the earlier ones has to give nil or false, because
    /// Lua goes on to the next only then. The last one gives the answer.
    /// </summary>
    [Theory]
    [InlineData("ProtoUtils.EventContainer_ParseJson('{\"item\":[{\"arg_str\":\"x\"}]}').item[0].arg_str", "x")]
    [InlineData("ProtoUtils.MemberIdxToTitle(-1)", "-")]
    [InlineData("SDKTrackConfig.Instance:GetTrackTokenByEvent('login')", "t1")]
    [InlineData(
        "Vibration.SetVibrateOn(false) or Vibration.Init() or tostring(ClientSettings.bEnableVibration)",
        "false"
    )]
    [InlineData("tostring(ScriptInterface.UserFunc.CreateATempRoleBattleAttr().lvl)", "10")]
    [InlineData(
        "ScriptInterface.GameModule.RedNotifyMgr:NotifyNodeTriggered(nil) or RedNotifyMgr.Instance:DoUpdate()",
        null
    )]
    public void Scripts_use_the_small_services_of_the_client(string expression, string? answer)
    {
        // Has to be filled before the script asks; the row for login holds the token t1.
        FillConfig(("SDKTrackEvent", "event\ttoken\twhat\nlogin\tt1\tcame in"));
        Assert.Equal(answer, Run("return " + expression));
    }

    [Fact]
    public void A_script_copies_to_the_clipboard()
    {
        Run("ClipboardHelper.Copy('KILNFIRE')");
        Assert.Equal("KILNFIRE", engine.Platform.Clipboard);
    }

    [Fact]
    public void An_empty_text_is_posted_too()
    {
        // Made before the script runs, so that the request ends up in its list.
        var web = new FakeWeb();
        // The third argument is the body. An empty one must not turn the request into a GET.
        Run("WWWNotifier.AddRequestPackJson('https://api', 'tag', '', nil)");
        Assert.Equal("POST", Assert.Single(web.Requests).Method);
    }
}
