namespace Orvel.StandIn;

// Neighbours are made-up players without an account. They come from a table and are never saved.
sealed partial class Player
{
    const long FirstNeighbourId = 6000001;

    /// <summary>The distance between the ids of two neighbours. It must not change, since saves have the ids.</summary>
    const int IdStep = 10;

    /// <summary>What a neighbour says in chats; null for a real player.</summary>
    IReadOnlyList<string>? smallTalk;

    public bool IsNeighbour => smallTalk != null;

    string SomeSmallTalk =>
        "text=" + world.Translate(smallTalk?.ElementAtOrDefault(Random.Shared.Next(smallTalk.Count)) ?? "");

    public static Player Neighbour(World world, NeighbourRow row)
    {
        long id = FirstNeighbourId + row.Idx * IdStep;
        long nextId = id * 100; // of heroes and attributes, far above all ids in saves
        var user = new Entity.User { Id = id, Name = ByteString.CopyFromUtf8(world.Translate(row.Name)) };
        user.Attr.Add([Attr(user.Id, ATTR_UPGRADE_LEVEL, row.Lvl), Attr(user.Id, ATTR_USER, 0)]);

        // A player's combat value is the sum of his heroes', so a neighbour needs them all to be as strong as others of
        // his level. The first one is his face.
        foreach (int cls in world.Tables.Heroes.Select(hero => hero.Cls).Prepend(row.Cls).Distinct())
        {
            var role = new Entity.Role
            {
                Id = nextId++,
                Pid = user.Id,
                Cls = cls,
            };
            role.Attr.Add([Attr(role.Id, ATTR_UPGRADE_LEVEL, row.Lvl), Attr(role.Id, ATTR_TOTAL, 0)]);
            user.Role.Add(role);
        }

        var player = new Player(world, user) { smallTalk = row.Says };
        player.UpdateRoles(0);
        if (row.IsHere != 0)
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
    /// Answers a text with small talk, and a sound by sending it back. A neighbour who is offline comes online first.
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

    /// <summary>The first two neighbours ask a new player to be their friend.</summary>
    void GetFirstFriendRequests()
    {
        foreach (Player neighbour in world.Neighbours.Take(2))
            Keep(NewRelation(EVENT_BUDDY_ADD, neighbour.Id, Id, BUDDY_STATUS_ADDING), neighbour.Id);
    }
}
