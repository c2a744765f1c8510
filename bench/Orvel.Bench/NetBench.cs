/*
 * Measures the path of game data from the link to the player's state: the cipher, splitting the
 * stream into frames, taking over a login, and reading variables. Run sets up the static state
 * that the cases share, above all UserSelf.Cur, and clears it at the end. Wire stands in for the
 * network and replays the same bytes for each call. Frames and Login also check their results, so
 * that a fast but incomplete run doesn't pass for a good one.
 */
using System.Buffers.Binary;
using System.Text;
using Google.Protobuf;

namespace Orvel.Bench;

/// <summary>
/// The game link and its data: the cipher, frames, the records of a login, and reads of variables.
/// </summary>
sealed class NetBench : IBenchCases
{
    const long User = 7;

    /// <summary>A link on which all data is there at once. Setting Taken to 0 lets it be read again.</summary>
    sealed class Wire : ITcpTransport, ITcpConnection
    {
        public byte[] Bytes = [];
        public int Taken;

        /// <summary>
        /// The object is transport and connection in one, so the test keeps hold of the bytes that
        /// the link reads.
        /// </summary>
        public ITcpConnection Open(string host, int port) => this;

        public LinkState State => LinkState.Open;
        public int Available => Bytes.Length - Taken;

        /// <summary>
        /// Expects count to be no more than Available; a larger count throws when the span is cut.
        /// </summary>
        public int Read(byte[] into, int at, int count)
        {
            Bytes.AsSpan(Taken, count).CopyTo(into.AsSpan(at));
            Taken += count;
            return count;
        }

        public void Write(byte[] from, int count) { }

        public void Dispose() { }
    }

    public void Run(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        LogMgr.nLogOutType = LogMgr.LOGTARG_NONE;
        LogMgr.nFilter = 0;
        GameContext.mClient = new Client();
        // The same id marks the user, the variables and the items in Login.
        UserSelf.Cur!.src = new() { Id = User };
        Cipher(bench);
        Frames(bench);
        Login(bench);
        Reads(bench);
        TcpLink.Transport = null!;
        StaticState.ResetAll();
    }

    static void Cipher(Bench bench)
    {
        // Each side handles 1 << 20 = 1,048,576 bytes in a call, so the time of one call is
        // already the time for one MB.
        byte[] data = new byte[1 << 20],
            copy = new byte[1 << 20];
        var cipher = new Pike(5);
        bench.Measure("link cipher, for each MB", () => cipher.codec(data), "a plain copy", () => data.CopyTo(copy, 0));
    }

    static void Frames(Bench bench)
    {
        const int Count = 1000;
        var wire = new Wire();
        // Must be set before ConnectToServer, so that the connection goes to the wire.
        TcpLink.Transport = wire;
        var network = new NetworkManager();
        int heard = 0;
        network.m_handler.RegisterHandler("msg.Echo.Res", _ => heard++);
        network.ConnectToServer("127.0.0.1", 1);
        network.Update();

        byte[] body = new EchoRes { Flag = 100 }.ToByteArray(),
            one = Frame("msg.Echo.Res", body);
        wire.Bytes = [.. Enumerable.Repeat(one, Count).SelectMany(frame => frame)];
        // Marks all bytes as read, so nothing arrives until the timed work sets Taken back to 0.
        wire.Taken = wire.Bytes.Length;
        bench.Measure(
            "1,000 small frames in one frame, for each",
            () =>
            {
                wire.Taken = 0;
                network.Update();
            },
            "parsing their messages",
            () =>
            {
                for (int i = 0; i < Count; i++)
                    EchoRes.Parser.ParseFrom(body);
            },
            per: Count
        );
        // Each call brings 1,000 frames, so a total that is not a multiple of 1,000 means that
        // some were not heard.
        if (bench.Wants("small frames") && heard % Count != 0)
            throw new InvalidOperationException("frames were lost");
    }

    /// <summary>
    /// Lays out a frame: total length, length of the name, name, body, with both lengths as 32-bit
    /// little-endian numbers. The total includes the 8 bytes of the lengths: "msg.Echo.Res" with a
    /// body of 2 bytes gives 22, 12, the name at 8 and the body at 20. The name must be ASCII, so
    /// that its characters and bytes are equal in number.
    /// </summary>
    static byte[] Frame(string name, byte[] body)
    {
        byte[] frame = new byte[8 + name.Length + body.Length];
        BinaryPrimitives.WriteInt32LittleEndian(frame, frame.Length);
        BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(4), name.Length);
        Encoding.ASCII.GetBytes(name, frame.AsSpan(8));
        body.CopyTo(frame, 8 + name.Length);
        return frame;
    }

    static void Login(Bench bench)
    {
        var user = new Entity.User { Id = User };
        var kinds = new Config.ItemBase();
        for (int i = 0; i < 5000; i++)
            user.Variable.Add(
                new Entity.Variable
                {
                    Id = 1000 + i,
                    Idx = 1000 + i,
                    Pid = User,
                    Val32 = i,
                    Stamp = 1_900_000_000,
                }
            );
        for (int i = 0; i < 2000; i++)
        {
            // Gives every item of the user a row with the same Idx. The table is set before the
            // first login is taken over.
            kinds.Item.Add(new ItemBaseRow { Idx = 100_000 + i, Name = "item" + i });
            user.Item.Add(
                new Entity.Item
                {
                    Id = 9_000_000 + i,
                    Idx = 100_000 + i,
                    Pid = User,
                    Num = 1 + i % 50,
                    Stamp = 1_900_000_000,
                }
            );
        }
        ItemBaseConf.Instance.SetConf(kinds);
        byte[] answer = new LoginRes { User = user }.ToByteArray();
        bench.Measure(
            "login push: 5,000 variables, 2,000 items",
            () =>
            {
                // Emptied first, so that each call adds all entries anew. Parsing is part of both
                // sides; what the ratio shows above 1 is the taking over.
                UserSelf.Cur!.Clear();
                UserSelf.Cur.SetUser(LoginRes.Parser.ParseFrom(answer).User);
            },
            "parsing the same bytes",
            () => LoginRes.Parser.ParseFrom(answer)
        );
        if (bench.Wants("login push") && (UserSelf.Cur!.mVar.Count, UserSelf.Cur.mPackage.Count) != (5000, 2000))
            throw new InvalidOperationException(
                $"{UserSelf.Cur.mVar.Count} variables and {UserSelf.Cur.mPackage.Count} items came"
            );
    }

    static void Reads(Bench bench)
    {
        var plain = new Dictionary<int, int>();
        var list = UserSelf.Cur!.mVar;
        // Drops what Login may have left, so the list and the plain dictionary hold the same 5,000
        // keys, 1000 to 5999.
        list.Clear();
        for (int i = 0; i < 5000; i++)
        {
            list.AddUpdate(
                new GameVariable(
                    new()
                    {
                        Id = 1000 + i,
                        Idx = 1000 + i,
                        Val32 = i,
                    }
                ),
                0,
                false
            );
            plain[1000 + i] = i;
        }
        int sum = 0;
        bench.Measure(
            "variable read, one of 5,000",
            () =>
            {
                // Steps of five spread the reads over the whole range, from 1000 to 5995. All
                // these keys exist, so neither side meets a missing one.
                for (int i = 0; i < 1000; i++)
                    sum += UserFunc.GetVariableNum(1000 + i * 5, 0);
            },
            "a dictionary's read",
            () =>
            {
                for (int i = 0; i < 1000; i++)
                    sum += plain[1000 + i * 5];
            },
            per: 1000
        );
    }
}
