/*
 * Feeds the client mostly damaged frames from a scripted peer and runs its network update after
 * each one, in plain and in enciphered form. Peer takes the place of the TCP transport and hands
 * out bytes from memory, so no socket is involved. Connect resets the connection, the player and
 * both ciphers to a known start, and is called again whenever the stream may be out of step. At
 * the end the memory is compared with an earlier reading, and one honest frame must still take
 * effect.
 */
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>The client's reader against a server that sends anything at all.</summary>
public class HostileServerTests : CleanState
{
    /// <summary>
    /// Shared by the client's cipher and the test's own; the two must be equal for an enciphered
    /// frame to be readable.
    /// </summary>
    const uint Key = 77;

    /// <summary>
    /// Transport and connection in one object: Open hands back the peer itself, so the test can
    /// keep feeding whichever connection the client has opened last.
    /// </summary>
    sealed class Peer : ITcpTransport, ITcpConnection
    {
        /// <summary>
        /// The unread bytes are those of wire from taken onwards.
        /// </summary>
        byte[] wire = [];
        int taken;

        public void Send(byte[] bytes)
        {
            // Drops what has been read and appends the new bytes. A frame that the client has read
            // only in part stays in place, and the array does not grow by what was consumed.
            wire = [.. wire[taken..], .. bytes];
            taken = 0;
        }

        public ITcpConnection Open(string host, int port)
        {
            // Unread bytes of the last connection are thrown away, so a damaged frame cannot spill
            // into the next one.
            wire = [];
            taken = 0;
            return this;
        }

        /// <summary>
        /// The peer never hangs up, so a lost connection in the loop is the client's own decision.
        /// </summary>
        public LinkState State => LinkState.Open;
        public int Available => wire.Length - taken;

        public int Read(byte[] into, int at, int count)
        {
            // count must not exceed Available, or the span throws. The client has to ask for no
            // more than is there.
            wire.AsSpan(taken, count).CopyTo(into.AsSpan(at));
            taken += count;
            return count;
        }

        /// <summary>
        /// Requests from the client vanish, so nothing is ever answered except by Send.
        /// </summary>
        public void Write(byte[] from, int count) { }

        public void Dispose() { }
    }

    readonly Peer peer = new();
    readonly NetworkManager network;
    Pike? cipher;

    public HostileServerTests()
    {
        // Has to be in place before the first ConnectToServer, which would otherwise use another
        // transport.
        TcpLink.Transport = peer;
        GameContext.mClient = new Client();
        GameContext.mNetworkManager = network = new NetworkManager();
        GameContext.mNetPackSessionMgr = new NetworkPackSessionMgr();
        GameContext.mMsgHandler = new ClientMsgHandler(network.m_handler);
    }

    void Connect(bool keyed)
    {
        network.ConnectToServer("127.0.0.1", 1);
        network.Update(0);
        // Puts back user 7 with the single role 11, whatever the frames before have done to them.
        // The honest records below refer to these ids.
        UserSelf.Cur!.SetUser(
            new()
            {
                Id = 7,
                Name = ByteString.CopyFromUtf8("x"),
                Role =
                {
                    new Entity.Role
                    {
                        Id = 11,
                        Pid = 7,
                        Cls = 105,
                    },
                },
            }
        );
        // Requests still waiting for an answer are forgotten, since none will come from this peer.
        GameContext.mNetPackSessionMgr!.Clear();
        if (keyed)
            network.InitCipher(Key);
        // A stream cipher moves on with each byte, so both ends have to start afresh together. If
        // only one were renewed, every later frame would be garbage to the client.
        cipher = keyed ? new Pike(Key) : null;
    }

    /// <summary>
    /// Wraps a record as the server's updates carry it: serialized in Data, with its type given
    /// both on the message and on the entry. Returns the name and message that HostileFrames
    /// expects.
    /// </summary>
    static (string, IMessage) Push(int type, IMessage record) =>
        (
            "msg.GetAny.Res",
            new GetAnyRes
            {
                Uid = 7,
                Pid = 7,
                Type = type,
                Evt = 2030000,
                Item =
                {
                    new Entity.Any { Type = type, Data = record.ToByteString() },
                },
            }
        );

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_frame_breaks_the_main_loop_or_fills_the_memory(bool keyed)
    {
        Report.Sink = new HostileFrames.NoLog();
        // The honest item record below has this index, so its row must exist for the item to be
        // known.
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = 501001, Name = "coins" },
                },
            }
        );
        // Each mode has its own fixed seed, so a failing run can be repeated exactly.
        var frames = new HostileFrames(
            keyed ? 1 : 2,
            [
                ("msg.Login.Res", new LoginRes { User = new() { Id = 7 } }),
                (
                    "msg.SetEvent.Res",
                    new SetEventRes
                    {
                        Event = new()
                        {
                            Idx = 2030000,
                            ArgA = 5,
                            ArgStr = "text",
                        },
                    }
                ),
                (
                    "msg.SyncTime.Res",
                    new SyncTimeRes
                    {
                        Time = 1_900_000_000,
                        Gmtoff = 28800,
                        Peer = 5,
                    }
                ),
                ("msg.UpdateContainer.Res", new UpdateContainerRes()),
                Push(
                    OBJECT_VARIABLE,
                    new Entity.Variable
                    {
                        Id = 1500,
                        Idx = 1500,
                        Pid = 7,
                        Val32 = 3,
                        Val = ByteString.CopyFromUtf8("v"),
                    }
                ),
                Push(
                    OBJECT_ITEM,
                    new Entity.Item
                    {
                        Id = 21,
                        Idx = 501001,
                        Pid = 7,
                        Num = 9,
                        Delta = 2,
                    }
                ),
                Push(
                    OBJECT_ROLE,
                    new Entity.Role
                    {
                        Id = 12,
                        Pid = 7,
                        Cls = 106,
                        Attr =
                        {
                            new Entity.Attr
                            {
                                // An attribute's Pid is the id of the role that it belongs to,
                                // here the 12 around it.
                                Id = 13,
                                Pid = 12,
                                Type = 200,
                                Lvl = 1,
                            },
                        },
                    }
                ),
                Push(
                    OBJECT_ATTR,
                    new Entity.Attr
                    {
                        Id = 14,
                        Pid = 11,
                        Type = 90,
                        Item =
                        {
                            new Entity.AttrItem { Type = 10001, Val = 500 },
                        },
                    }
                ),
                Push(
                    OBJECT_QUEST,
                    new Entity.Quest
                    {
                        Id = 15,
                        Pid = 7,
                        Idx = 100001,
                        ProgS = 2,
                    }
                ),
                Push(
                    OBJECT_EVENT,
                    new Entity.Event
                    {
                        Id = 16,
                        Pid = 7,
                        Idx = 9000101,
                        ArgA = 1,
                        Args =
                        {
                            new Entity.EventArg
                            {
                                // Names the role that Connect sets up: class 105, id 11.
                                Idx = 105,
                                Id = 11,
                                Num = 1,
                            },
                        },
                    }
                ),
            ]
        );

        long settled = 0;
        Connect(keyed);
        for (int i = 0; i < HostileFrames.Count; i++)
        {
            var (bytes, outOfStep) = frames.Next(cipher);
            // One frame for each update, so that a failure points to the frame just sent.
            peer.Send(bytes);
            network.Update(0.01f);
            // After a damaged length the client may wait for bytes that never come or read a frame
            // from the middle, so only a new connection makes the next frames meaningful.
            if (outOfStep || !network.IsConnected() || i % 1000 == 999)
                Connect(keyed);
            // Measured after a quarter of the frames, so that growth from first use does not count
            // as a leak.
            if (i == HostileFrames.Count / 4)
                settled = GC.GetTotalMemory(true);
        }
        // Clears leftovers before the measurement, and gives the last frame a clean stream and a
        // fresh cipher.
        Connect(keyed);
        Assert.InRange(GC.GetTotalMemory(true) - settled, long.MinValue, 24 << 20);

        // A client that merely survives could still have stopped reading. The value 42 reaches
        // UserFunc only if this frame is read, deciphered and applied.
        peer.Send(
            HostileFrames.Frame(
                "msg.GetAny.Res",
                Push(
                    OBJECT_VARIABLE,
                    new Entity.Variable
                    {
                        Id = 1501,
                        Idx = 1501,
                        Pid = 7,
                        Val32 = 42,
                    }
                )
                    .Item2.ToByteArray(),
                cipher
            )
        );
        network.Update(0.01f);
        Assert.Equal(42, UserFunc.GetVariableNum(1501, 0));
    }
}
