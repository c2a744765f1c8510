namespace Orvel.StandIn;

// Neighbours are players without an account: the same on every server, and never saved.
sealed partial class Player
{
    const long FirstNeighbourId = 6000001;

    /// <summary>A neighbour's own id is followed by those of his hero and attributes.</summary>
    const int IdsOfNeighbour = 10;

    static readonly string[] smallTalk =
    [
        "火还旺着呢。",
        "瓦市今晚又碎了一地。",
        "窑王出招前会先吸一口气。",
        "你的护腕真亮！",
        "打完了来火塘坐坐。",
    ];

    public bool IsNeighbour { get; private init; }

    string SomeSmallTalk => "text=" + world.Translate(smallTalk[Random.Shared.Next(smallTalk.Length)]);

    public static Player Neighbour(World world, int number, string name, int lvl, bool isHere)
    {
        long nextId = FirstNeighbourId + number * IdsOfNeighbour;
        var user = new Entity.User { Id = nextId++, Name = ByteString.CopyFromUtf8(world.Translate(name)) };
        var role = new Entity.Role
        {
            Id = nextId++,
            Pid = user.Id,
            Cls = Hero.All[number % Hero.All.Length].Cls,
        };
        role.Attr.Add([Attr(role.Id, ATTR_UPGRADE_LEVEL, lvl), Attr(role.Id, ATTR_TOTAL, 0)]);
        user.Attr.Add([Attr(user.Id, ATTR_UPGRADE_LEVEL, lvl), Attr(user.Id, ATTR_USER, 0)]);
        user.Role.Add(role);

        var player = new Player(world, user) { IsNeighbour = true };
        player.UpdateRoles(0);
        if (isHere)
            player.Stamp(VARIABLE_USER_LOGIN, world.Now);
        player.Changes.Clear();
        return player;

        Entity.Attr Attr(long owner, int type, int level) =>
            new()
            {
                Id = nextId++,
                Pid = owner,
                Type = type,
                Lvl = level,
            };
    }

    /// <summary>
    /// A neighbour who is spoken to comes to the fire. He answers words with words, and a sound with the same.
    /// </summary>
    void AnswerInPrivate(Player speaker, Entity.Event heard)
    {
        if (!IsHere)
            Arrive();

        string[] sound = [.. heard.ArgStr.Split(';').Where(pair => NameOf(pair) is "aid" or "alen")];
        string said = sound.Length > 0 ? string.Join(';', sound) : SomeSmallTalk;
        speaker.Hear(Line(CHAT_CHANNEL_PERSONAL, speaker.Id, said));
    }

    void AnswerInPublic() => TellEveryone(Line(CHAT_CHANNEL_WORLD, 0, SomeSmallTalk));

    /// <summary>Those who are at the fire when a new player comes want to know him.</summary>
    void GetFirstFriendRequests()
    {
        foreach (Player neighbour in world.Neighbours.Take(2))
            Keep(NewRelation(EVENT_BUDDY_ADD, neighbour.Id, Id, BUDDY_STATUS_ADDING), neighbour.Id);
    }
}
