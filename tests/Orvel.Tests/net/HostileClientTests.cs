/*
 * Sends the server thousands of mostly damaged frames over an in-process connection, once in plain
 * form and once enciphered, and checks that memory stays bounded and that a normal login still
 * works. Connect opens a link, logs in and, if asked, takes the cipher key from the server's
 * answer. The loop then writes a frame and drains the answers. Link and cipher belong together, so
 * whenever the stream may have lost its step both are replaced.
 */
using System.Buffers.Binary;
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>The stand-in server's reader against a client that sends anything at all.</summary>
public class HostileClientTests : OnlineClient
{
    /// <summary>
    /// One megabyte, allocated once and reused, so that the answers do not add to the memory being
    /// measured.
    /// </summary>
    readonly byte[] answers = new byte[1 << 20];
    ITcpConnection link = null!;
    Pike? cipher;

    /// <summary>
    /// Fills the buffer from its start each time, so an answer must be parsed before the next call.
    /// Stops when nothing is waiting or the buffer is full.
    /// </summary>
    int Drain()
    {
        int count = 0;
        while (link.Available > 0 && count < answers.Length)
            count += link.Read(answers, count, Math.Min(link.Available, answers.Length - count));
        return count;
    }

    void Connect(bool keyed)
    {
        link?.Dispose();
        link = server.InProcessTcp.Open("", 0);
        cipher = null;
        Write(HostileFrames.Frame("msg.Login.Req", Login().ToByteArray(), null));
        // The login's answer must be out of the way, so that the next one begins at index 0.
        Drain();
        if (!keyed)
            return;

        Write(HostileFrames.Frame("msg.SyncTime.Req", [], null));
        int end = Drain();
        // A frame is two 4-byte lengths, the name and the body, so a name of 16 letters puts the
        // body at 24. The name's length is read without masking the cipher flag, so this answer
        // has to be a plain one.
        int start = 8 + BinaryPrimitives.ReadInt32LittleEndian(answers.AsSpan(4));
        cipher = new Pike((uint)SyncTimeRes.Parser.ParseFrom(answers, start, end - start).Peer);
    }

    /// <summary>
    /// Uses the login parameter left by Authenticate, which therefore has to run before Connect.
    /// </summary>
    static LoginReq Login() => new() { Server = 1, Json = ByteString.CopyFromUtf8(PlatformInterface.sLoginParam) };

    // Writing to a closed link rightly fails, so such frames are skipped.
    void Write(byte[] frame)
    {
        if (link.State == LinkState.Open)
            link.Write(frame, frame.Length);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_frame_breaks_the_server_or_fills_the_memory(bool keyed)
    {
        Report.Sink = new HostileFrames.NoLog();
        GameServerMgr.Instance.ParseGateConfJson(Get(server.GateUrl), true);
        GameServerMgr.Instance.SelGate(1);
        Authenticate("tester");
        int[] events =
        [
            EVENT_VARIABLE_SET,
            EVENT_SCENE_ENTER,
            EVENT_SCENE_AUTO,
            EVENT_QUEST_PROG_C_SET,
            EVENT_ROLE_TEAM,
            EVENT_ITEM_ARM,
            EVENT_ITEM_UNARM,
            EVENT_ITEM_LOCK,
            EVENT_ITEM_BUY,
            EVENT_VARIABLE_BUY,
            EVENT_ITEM_USE,
            EVENT_ITEM_UPGRADE,
            EVENT_USER_NAME,
            EVENT_CHAT,
            EVENT_BUDDY_ADD,
            EVENT_BUDDY_LIST,
            EVENT_BUDDY_DEL,
        ];
        var frames = new HostileFrames(
            keyed ? 3 : 4,
            [
                ("msg.Login.Req", Login()),
                ("msg.SyncTime.Req", new SyncTimeReq()),
                ("msg.Echo.Req", new EchoReq { Flag = 100 }),
                .. events.Select(evt =>
                    (
                        "msg.SetEvent.Req",
                        (IMessage)
                            new SetEventReq
                            {
                                Event = new()
                                {
                                    Idx = evt,
                                    ArgA = 1001,
                                    ArgB = 1,
                                    Arg64 = 7000001,
                                    ArgStr = "text=hello;sid=7",
                                },
                            }
                    )
                ),
            ]
        );

        long settled = 0;
        Connect(keyed);
        for (int i = 0; i < HostileFrames.Count; i++)
        {
            var (bytes, outOfStep) = frames.Next(cipher);
            Write(bytes);
            Drain();
            // The old link belongs to the old server. Every such i also satisfies i % 1000 == 999,
            // so Connect follows at once. With the default 2000 frames this never runs.
            if (i % 5000 == 4999)
            {
                // The server keeps what the player stores. A new one starts without it, so that it does not look like a
                // leak.
                RestartServer();
                Authenticate("tester");
            }
            if (outOfStep || link.State != LinkState.Open || i % 1000 == 999)
                Connect(keyed);
            // The baseline is taken after a quarter of the frames, once caches and buffers have
            // filled.
            if (i == HostileFrames.Count / 4)
                settled = GC.GetTotalMemory(true);
        }
        // Growth may reach 24 MiB. Shrinking is fine, hence the open lower end.
        Assert.InRange(GC.GetTotalMemory(true) - settled, long.MinValue, 24 << 20);

        LogIn();
        Assert.Equal(RC_OK, login!.Code);
    }
}
