namespace Orvel.StandIn;

// Chat: lines of players and of the system, and the banner.
sealed partial class Player
{
    const int LongestLine = 1000;
    const int MostWaitingLines = 50;
    const int SystemChannel = 1001;
    const string SystemName = "系统";

    /// <summary>In which of the client's lists a line appears: the event's second argument.</summary>
    enum ChatContent
    {
        None,
        World,
        Private,
    }

    /// <summary>Chat on its way to the client. Private lines wait here for a player who is away.</summary>
    public List<Entity.Event> Lines { get; } = [];

    /// <summary>
    /// Passes a line on to those whom it is for. It always names this player as its sender, whatever the request says.
    /// </summary>
    [CarriesOut(EVENT_CHAT)]
    int Chat(Entity.Event evt)
    {
        if (evt.ArgStr.Length > LongestLine)
            return RC_CHAT_OVEN_LENGTH;
        if (evt.ArgA is not (CHAT_CHANNEL_WORLD or CHAT_CHANNEL_PERSONAL))
            return RC_COMMON_INVALID_REQUEST;

        Player? listener = world.Find(evt.Arg64);
        if (evt.ArgA == CHAT_CHANNEL_PERSONAL && listener == null)
            return RC_USER_NOT_FOUND;

        // The listener's client drops lines of blocked players, too, but after a login it gets the waiting lines before
        // it knows whom it blocks.
        if (evt.ArgA == CHAT_CHANNEL_PERSONAL && listener!.Blocks(this))
            return RC_ROLE_BUDDY_INVALID_OPERATION;

        var said = evt.ArgStr.Split(';').Where(pair => NameOf(pair) is not ("sid" or "slvl"));
        evt.ArgStr = Signed(string.Join(';', said));
        evt.Args.Clear();
        evt.Args.Add(new Entity.EventArg { Info = Name });
        evt.Stamp = Now;

        if (evt.ArgA == CHAT_CHANNEL_WORLD)
        {
            TellEveryone(evt);
            Player[] here = [.. world.Neighbours.Where(neighbour => neighbour.IsHere)];
            here.ElementAtOrDefault(Random.Shared.Next(here.Length))?.AnswerInPublic();
        }
        else if (listener!.IsNeighbour)
        {
            listener.AnswerInPrivate(this, evt);
        }
        else
        {
            listener.Hear(evt);
        }

        return RC_OK;
    }

    static string NameOf(string pair) => pair.Split('=')[0].Trim();

    string Signed(string pairs) => $"sid={Id};slvl={Level};{pairs}";

    /// <summary>
    /// A chat line of this player. <paramref name="pairs"/> is its parameter text without the sender, who is added
    /// here.
    /// </summary>
    Entity.Event Line(int channel, long to, string pairs) =>
        new()
        {
            Idx = EVENT_CHAT,
            ArgA = channel,
            ArgB = (int)(channel == CHAT_CHANNEL_PERSONAL ? ChatContent.Private : ChatContent.World),
            Arg64 = to,
            Stamp = Now,
            ArgStr = Signed(pairs),
            Args = { new Entity.EventArg { Info = Name } },
        };

    Entity.Event SystemLine(int channel, string text) =>
        new()
        {
            Idx = EVENT_CHAT,
            ArgA = channel,
            ArgB = (int)(channel == SystemChannel ? ChatContent.World : ChatContent.None),
            Stamp = Now,
            ArgStr = "text=" + text,
            Args = { new Entity.EventArg { Info = SystemName } },
        };

    /// <summary>
    /// Tells everybody that this player has got an item. Clients make the text from the event's last argument.
    /// </summary>
    void AnnounceGain(int kind, int count)
    {
        Entity.Event line = SystemLine(SystemChannel, "");
        line.Args.Add(
            new Entity.EventArg
            {
                Idx = kind,
                Num = count,
                Info = Name,
            }
        );
        TellEveryone(line);
    }

    /// <summary>Shows everybody a banner if the stage is the last of a chapter with several stages.</summary>
    void AnnounceFirstPass(SceneBaseRow scene)
    {
        bool endsChapter = Tables.Scene(scene.Idx + 1) == null && Tables.Scene(scene.Idx - 1) != null;
        if (endsChapter)
            TellEveryone(SystemLine(CHAT_CHANNEL_SYSTEMPOPUP, $"{Name} 打通了「{scene.Name}」！"));
    }

    void TellEveryone(Entity.Event line)
    {
        foreach (Player player in world.Everyone.Where(player => player.IsHere))
            player.Hear(line);
    }

    void Hear(Entity.Event line)
    {
        if (IsNeighbour)
            return;

        // A client takes a public line with operation 0 for the receipt of a line that it sent, and ignores it.
        var heard = line.Clone();
        heard.Oper = 1;
        if (Lines.Count == MostWaitingLines)
            Lines.RemoveAt(0);
        Lines.Add(heard);
    }
}
