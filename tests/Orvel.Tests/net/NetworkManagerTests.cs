/*
 * Drives a NetworkManager over a scripted connection instead of a socket and checks which frames
 * reach the handlers and which events reach the listeners. The constructor installs the peer as
 * transport, registers two handlers, connects, and lets one Update see the open link, so a test
 * starts connected and with an empty event list. A test then queues bytes with Send or changes the
 * peer, calls Update, and compares received and events. The transport is static, so it has to be
 * set before the connection is made, and Dispose clears it again.
 */
using System.Buffers.Binary;
using static Orvel.NetworkManager;

namespace Orvel.Tests;

/// <summary>The link against a peer that behaves as each case needs it.</summary>
public class NetworkManagerTests : CleanState, Listener
{
    /// <summary>The other end: its state and bytes are what the test says.</summary>
    sealed class Peer : ITcpTransport, ITcpConnection
    {
        public readonly Queue<byte> Wire = new();
        /// <summary>
        /// Caps what Available reports. Below int.MaxValue it is a budget that Read uses up: 1 lets
        /// a single byte through and then nothing until the test sets it again.
        /// </summary>
        public int AtOnce = int.MaxValue;

        /// <summary>
        /// Transport and connection are the same object, so a second ConnectToServer gets this peer
        /// again, with its current state and any bytes left in Wire.
        /// </summary>
        public ITcpConnection Open(string host, int port) => this;

        public LinkState State { get; set; }
        public int Available => Math.Min(Wire.Count, AtOnce);

        public int Read(byte[] into, int at, int count)
        {
            // Dequeue throws on an empty queue, so a caller that reads more than Available
            // promised fails the test.
            for (int i = 0; i < count; i++)
                into[at + i] = Wire.Dequeue();
            if (AtOnce != int.MaxValue)
                AtOnce -= count;
            return count;
        }

        public void Write(byte[] from, int count)
        {
            if (Deaf)
                throw new IOException("broken pipe");
        }

        /// <summary>
        /// Makes each write throw. While it is false, written bytes are simply discarded, since
        /// these tests look only at what comes in.
        /// </summary>
        public bool Deaf;

        public void Dispose() { }
    }

    readonly NetworkManager network = new();
    readonly List<string> received = [];
    readonly List<NetworkEvent> events = [];
    readonly Peer peer = new();

    public NetworkManagerTests()
    {
        TcpLink.Transport = peer;
        network.AddEventListener(this);
        // A delivery is noted as name plus body length, so a 3-byte body for msg.A becomes
        // "msg.A3".
        foreach (string? name in new[] { "msg.A", "msg.B" })
            network.m_handler.RegisterHandler(name, pack => received.Add(pack.name + pack.contentbuf.Length));
        network.ConnectToServer("127.0.0.1", 1);
        peer.State = LinkState.Open;
        network.Update(0);
        // Drops whatever connecting reported, so that tests can compare the whole list with their
        // own events.
        events.Clear();
    }

    void Listener.OnNetworkEvent(NetworkEvent ev) => events.Add(ev);

    /// <summary>
    /// Queues one frame: total length, name length, name, then a body of zeros. The total includes
    /// the 8 header bytes, so "msg.A" with 3 body bytes gives 8 + 5 + 3 = 16. The optional
    /// arguments falsify a header word only; the number of bytes queued stays true.
    /// </summary>
    void Send(string name, int body, int? nameWord = null, int? length = null)
    {
        byte[] frame = new byte[8 + name.Length + body];
        BinaryPrimitives.WriteInt32LittleEndian(frame, length ?? frame.Length);
        BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(4), nameWord ?? name.Length);
        System.Text.Encoding.ASCII.GetBytes(name, frame.AsSpan(8));
        foreach (byte b in frame)
            peer.Wire.Enqueue(b);
    }

    [Fact]
    public void Frames_arrive_whole_whether_they_come_in_crumbs_or_together()
    {
        Send("msg.A", 3);
        // Taken before the second frame is queued, so the loop feeds exactly the 16 bytes of the
        // first one, and the check inside it fails if the frame is delivered before its last byte.
        int first = peer.Wire.Count;
        Send("msg.B", 0);
        for (int i = 0; i < first; i++)
        {
            Assert.Empty(received);
            peer.AtOnce = 1;
            network.Update(0.1f);
        }
        Assert.Equal(["msg.A3"], received);

        // msg.B is still waiting on the wire, so a single Update now has to deliver two frames, in
        // order.
        Send("msg.A", 1);
        peer.AtOnce = int.MaxValue;
        network.Update(0.1f);
        Assert.Equal(["msg.A3", "msg.B0", "msg.A1"], received);
    }

    [Fact]
    public void A_plain_frame_that_cannot_be_split_is_dropped_alone()
    {
        // The name length of 99 does not fit in a 13-byte frame, but the total length is right, so
        // the start of the next frame is still known and the link can go on.
        Send("msg.A", 0, nameWord: 99);
        Send("msg.B", 0);
        network.Update(0);
        network.Update(0);
        Assert.Equal(["msg.B0"], received);
        Assert.Empty(events);
    }

    /// <summary>
    /// A length of 2 is less than the header itself, and the other two false lengths are just as
    /// useless for finding the next frame. The last case has a true length but an encrypted name
    /// that cannot fit.
    /// </summary>
    [Theory]
    [InlineData(2, 5, false)]
    [InlineData(int.MaxValue, 5, false)]
    [InlineData(-1, 5, false)]
    [InlineData(null, ENCRYPT_FLAG + 99, true)] // it has moved the cipher on, which cannot be undone
    public void A_stream_that_is_out_of_step_ends_the_link(int? length, int nameWord, bool keyed)
    {
        if (keyed)
            network.InitCipher(5);
        Send("msg.A", 0, nameWord, length);
        Send("msg.B", 0);
        network.Update(0);
        Assert.Equal([NetworkEvent.disconnected], events);
        Assert.Empty(received);
        Assert.False(network.IsConnected());
    }

    [Fact]
    public void A_failed_connection_is_reported_at_once_and_again_when_nobody_tries_another()
    {
        // The four updates of one second each must bring a single report, and the next four
        // exactly one more, so the repeat may come neither at every update nor later than the
        // eighth.
        network.ConnectToServer("127.0.0.1", 1);
        events.Clear();
        peer.State = LinkState.Failed;
        for (int i = 0; i < 4; i++)
            network.Update(1);
        Assert.Equal([NetworkEvent.connectFail], events);
        for (int i = 0; i < 4; i++)
            network.Update(1);
        Assert.Equal([NetworkEvent.connectFail, NetworkEvent.connectFail], events);
    }

    [Fact]
    public void Sending_allocates_nothing()
    {
        LogMgr.SetFilter(uint.MaxValue, false);
        var message = new EchoReq { Flag = 100 };
        // One send goes ahead of the measurement, so that work done only the first time, such as
        // compiling the methods, is not counted.
        network.SendPack("msg.Echo.Req", message, true);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            network.SendPack("msg.Echo.Req", message, true);
        network.Update(0);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Frames_that_arrived_before_a_failed_write_are_still_read()
    {
        Send("msg.A", 3);
        // The incoming frame is already queued when writing starts to fail. Each of the two sends
        // reports its own failure, and the Update that follows must still read the frame although
        // the link no longer counts as connected.
        peer.Deaf = true;
        for (int i = 0; i < 2; i++)
            network.SendPack("msg.Echo.Req", new EchoReq(), true);
        Assert.False(network.IsConnected());
        network.Update(0.1f);
        Assert.Equal(["msg.A3"], received);
        Assert.Equal([NetworkEvent.sendpackfail, NetworkEvent.sendpackfail], events);
    }

    sealed class Faulty : Listener
    {
        public void OnNetworkEvent(NetworkEvent ev) => throw new InvalidOperationException("a fault in a listener");
    }

    [Fact]
    public void A_listener_that_throws_does_not_keep_the_others_from_hearing()
    {
        // The constructor has already added this listener. Removing it and adding it again puts it
        // behind the faulty one.
        network.RemoveEventListener(this);
        network.AddEventListener(new Faulty());
        network.AddEventListener(this);
        network.NotifyAllListener(NetworkEvent.connected);
        Assert.Equal([NetworkEvent.connected], events);
    }

    public override void Dispose()
    {
        TcpLink.Transport = null!;
        base.Dispose();
    }
}
