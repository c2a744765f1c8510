using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Orvel.StandIn;

/// <summary>One client's connection to the game server: reads its frames, and sends it answers and pushes.</summary>
sealed class GameLink(StandInServer server, World world)
{
    const int MaxFrame = 1 << 20;

    /// <summary>Bytes for the fault "garbage". Read as the length of a frame, they are never valid.</summary>
    static readonly byte[] garbage = [.. Enumerable.Repeat(byte.MaxValue, 64)];

    readonly List<byte> received = [];
    readonly List<byte> answers = [];
    Pike? fromClient;
    Pike? toClient;
    bool closed;
    bool receiving;

    /// <summary>
    /// Whether the player has been told that his progress cannot be saved; false again once he is told that it can.
    /// </summary>
    bool wasWarned;

    public Outbox Outbox { get; } = new();
    public Player? Player { get; private set; }

    public void Receive(ReadOnlySpan<byte> bytes)
    {
        receiving = true;
        Read(bytes);
        receiving = false;
        SendAnswers();
        TellOfSave();
    }

    /// <summary>
    /// Tells the player about his save: what was wrong with it when it was read, and when writing it begins to fail or
    /// works again.
    /// </summary>
    public void TellOfSave()
    {
        if (Player == null)
            return;

        Tell(world.TakeNotice());
        if (world.CannotSave == wasWarned)
            return;

        wasWarned = world.CannotSave;
        Tell(wasWarned ? SaveNotice.Unwritable : SaveNotice.WritableAgain);
    }

    /// <summary>
    /// Sends a notice as the result code of a push. It reaches the client's scripts, and closes no open request.
    /// </summary>
    void Tell(SaveNotice notice)
    {
        if (notice != SaveNotice.None)
            Send("msg.GetAny.Res", new GetAnyRes { Evt = EVENT_USER_SAVE, Code = (int)notice });
    }

    /// <summary>
    /// Saves before it sends the answers, so that a killed server doesn't forget what its clients know to be done.
    /// </summary>
    void SendAnswers()
    {
        if (answers.Count == 0)
        {
            server.CountUnanswered();
            return;
        }

        world.Save();
        Outbox.Add([.. answers], server.Faults.Slow);
        answers.Clear();
    }

    void Read(ReadOnlySpan<byte> bytes)
    {
        received.AddRange(bytes);
        while (received.Count >= FrameLayout.LengthSize && !closed)
        {
            int length = BitConverter.ToInt32([received[0], received[1], received[2], received[3]]);
            if (length is < FrameLayout.HeaderSize or > MaxFrame)
            {
                Report.Warning($"stand-in: a frame of {length} bytes, link closed");
                Close();
                return;
            }
            if (received.Count < length)
                return;

            byte[] frame = received.GetRange(FrameLayout.LengthSize, length - FrameLayout.LengthSize).ToArray();
            received.RemoveRange(0, length);

            if (server.Faults.TakeGarbage())
                answers.AddRange(garbage);
            if (!server.Faults.Mute)
                Handle(frame);
            if (server.Faults.TakeCut())
                Close();
        }
    }

    void Handle(byte[] frame)
    {
        int word = BinaryPrimitives.ReadInt32LittleEndian(frame);
        var content = frame.AsSpan(FrameLayout.NameWordSize);
        if ((word & FrameLayout.Enciphered) != 0)
            fromClient?.codec(content);
        int nameLength = word & ~FrameLayout.Enciphered;
        if (nameLength < 0 || nameLength > content.Length)
        {
            Close();
            return;
        }

        string name = Encoding.ASCII.GetString(content[..nameLength]);
        var body = content[nameLength..];
        try
        {
            switch (name)
            {
                case "msg.Login.Req":
                    Login(LoginReq.Parser.ParseFrom(body));
                    break;
                case "msg.SyncTime.Req":
                    SyncTime();
                    break;
                case "msg.SetEvent.Req":
                    SetEvent(SetEventReq.Parser.ParseFrom(body));
                    break;
            }
        }
        catch (InvalidProtocolBufferException e)
        {
            Report.Warning($"stand-in: {name} cannot be read, link closed: {e.Message}");
            Close();
        }
        catch (Exception e)
        {
            Report.Error($"stand-in: {name} failed, link closed: {e}");
            Close();
        }
    }

    void Login(LoginReq req)
    {
        if (server.Faults.Ban)
        {
            Send("msg.Login.Res", new LoginRes { Code = RC_LOGIN_USER_BANNED });
            return;
        }
        var player = world.FindByToken(req.Json.ToStringUtf8());
        if (player == null)
        {
            Send("msg.Login.Res", new LoginRes { Code = RC_LOGIN_INVALID_TOKEN });
            return;
        }

        // A new login closes the player's older link, which may be dead without the server having noticed.
        var older = server.LinkOf(player);
        if (older != null && older != this)
            older.Close();

        Player?.Leave();
        Player = player;
        player.OnLogin();
        player.Changes.Clear(); // the answer below has the player's present record instead
        Send("msg.Login.Res", new LoginRes { User = player.LoginRecord(), Oper = req.Oper });
        SendSystemVariables();
        player.TellRelations();
        server.SendAllChanges();
    }

    /// <summary>
    /// Sends the seeds of the shops, and the start of the day, from which clients know which daily counters are of
    /// today.
    /// </summary>
    public void SendSystemVariables()
    {
        if (Player == null)
            return;

        SendDailyVariable(VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY, 0);
        foreach (int mall in world.Tables.Offers.Select(offer => offer.Mall).Distinct())
            SendDailyVariable(VARIABLE_SEGMENT_MALL_SEED + mall, world.ShopSeed);
    }

    void SendDailyVariable(int idx, int value)
    {
        var reset = new Entity.Variable
        {
            Id = idx,
            Pid = OBJECT_SYSTEM,
            Idx = idx,
            Val32 = value,
            Stamp = world.DayStart,
        };
        Send(
            "msg.GetAny.Res",
            new GetAnyRes
            {
                Pid = OBJECT_SYSTEM,
                Type = OBJECT_VARIABLE,
                Item =
                {
                    new Entity.Any { Type = OBJECT_VARIABLE, Data = reset.ToByteString() },
                },
            }
        );
    }

    void SyncTime()
    {
        bool needsKey = !server.Options.Plain && fromClient == null;
        uint key = needsKey ? (uint)RandomNumberGenerator.GetInt32(1, int.MaxValue) : 0;
        SendTime(key);
        if (key == 0)
            return;

        fromClient = new Pike(key, server.Options.LinkNumber);
        toClient = new Pike(key, server.Options.LinkNumber);
    }

    /// <summary>Sends the server's time, with the key for a new cipher; 0 leaves the link's cipher as it is.</summary>
    public void SendTime(uint key = 0) =>
        Send(
            "msg.SyncTime.Res",
            new SyncTimeRes
            {
                Time = world.Now,
                Gmtoff = world.ZoneSeconds,
                Peer = key,
            }
        );

    void SetEvent(SetEventReq req)
    {
        if (req.Event == null || server.Faults.TakeDrop(req.Event.Idx))
            return;

        int refusal = Player == null ? RC_PEER_NO_USER : server.Faults.Refusal(req.Event.Idx);
        var answer =
            refusal == RC_OK ? Player!.Answer(req.Event) : new SetEventRes { Code = refusal, Event = req.Event };

        Send("msg.SetEvent.Res", answer);
        server.SendAllChanges();
    }

    /// <summary>
    /// Sends the player of this link his waiting changes, then his waiting chat. Consecutive changes with the same
    /// event and type share a message.
    /// </summary>
    public void SendChanges()
    {
        if (Player is not { } player)
            return;

        GetAnyRes? batch = null;
        foreach (var (evt, type, record) in player.Changes)
        {
            if (batch != null && (batch.Evt != evt || batch.Type != type))
            {
                Send("msg.GetAny.Res", batch);
                batch = null;
            }
            // With the owner 0, clients do not add the record to the player's data: scripts read relations from the
            // message.
            long owner = evt is >= EVENT_BUDDY_START and < EVENT_BUDDY_END ? 0 : player.Id;
            batch ??= new GetAnyRes
            {
                Evt = evt,
                Type = type,
                Uid = owner,
                Pid = owner,
            };
            batch.Item.Add(new Entity.Any { Type = type, Data = record });
        }
        if (batch != null)
            Send("msg.GetAny.Res", batch);
        player.Changes.Clear();

        foreach (var line in player.Lines)
            Send("msg.SetEvent.Res", new SetEventRes { Event = line });
        player.Lines.Clear();
    }

    public void Send(string name, IMessage message)
    {
        int body = message.CalculateSize();
        byte[] frame = new byte[FrameLayout.HeaderSize + name.Length + body];
        BinaryPrimitives.WriteInt32LittleEndian(frame, frame.Length);
        int nameWord = toClient != null ? name.Length | FrameLayout.Enciphered : name.Length;
        BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(FrameLayout.LengthSize), nameWord);
        Encoding.ASCII.GetBytes(name, frame.AsSpan(FrameLayout.HeaderSize));
        message.WriteTo(frame.AsSpan(FrameLayout.HeaderSize + name.Length));
        toClient?.codec(frame.AsSpan(FrameLayout.HeaderSize));
        if (receiving)
            answers.AddRange(frame);
        else
            Outbox.Add(frame, server.Faults.Slow);
    }

    public void Close()
    {
        SendAnswers();
        closed = true;
        Player?.Leave();
        Player = null;
        Outbox.End();
    }
}
