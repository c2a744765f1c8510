/*
 * Builds the copies of a player's record that go out to clients, creates neighbours, and carries
 * out chat, friend requests and mail. Relations and mails lie together in Record.Evt and are told
 * apart by Idx alone, through IsRelation and IsMail. Each kind leaves by its own path: chat lines
 * gather in Lines, relations go through Keep and Push into Changes, and mails are read through
 * Mails. The handlers rewrite the request event itself, because it is also the answer to the
 * sender. A neighbour has no client, so Hear drops lines for it, and Befriend settles its side at
 * once.
 */
using System.Text.Json.Nodes;

namespace Orvel.StandIn;

sealed partial class Player
{
    const int PublicMail = 1;

    // ClientDef.ChatContent
    const int ChatPrivate = 2;

    public string Name => Record.Name.ToStringUtf8();

    /// <summary>Somebody who lives here and is nobody's account.</summary>
    public bool IsNeighbour { get; private init; }
    /// <summary>
    /// 0 as long as the record has no ATTR_USER attribute.
    /// </summary>
    public int Combat => AttrOf(Record.Attr, ATTR_USER)?.Combat ?? 0;

    /// <summary>Friend relations and mails are kept as events too, but have ways of their own to the client.</summary>
    static bool IsRelation(Entity.Event evt) => evt.Idx is >= EVENT_BUDDY_START and < EVENT_BUDDY_END;

    static bool IsMail(Entity.Event evt) => evt.Idx == EVENT_MAIL_SEND;

    /// <summary>The record for the user's own login.</summary>
    public Entity.User LoginRecord()
    {
        // The removals below must not touch the live record, which keeps relations and mails.
        var user = Record.Clone();
        // Runs backwards, since RemoveAt moves later events down by one and a forward loop would
        // skip the event after each removed one.
        for (var i = user.Evt.Count - 1; i >= 0; i--)
            if (IsRelation(user.Evt[i]) || IsMail(user.Evt[i]))
                user.Evt.RemoveAt(i);
        return user;
    }

    /// <summary>What others may see.</summary>
    public Entity.User BriefRecord()
    {
        var user = Record.Clone();
        user.Item.Clear();
        user.Quest.Clear();
        user.Evt.Clear();
        user.Variable.Clear();
        // Refilled from the live record, as the copy's own list has just been emptied. The
        // variables added are the record's own objects, so treat the result as read-only.
        user.Variable.Add(
            Record.Variable.Where(variable => variable.Idx is >= VARIABLE_PUBLIC_BEGIN and < VARIABLE_PUBLIC_END)
        );
        return user;
    }

    /// <summary>
    /// Makes a complete player with one hero without asking the world for ids. The number decides
    /// both the ids and the hero, so the same number gives the same ones each time.
    /// </summary>
    public static Player Neighbour(World world, int number, string name, int lvl)
    {
        // Each neighbour has a block of ten ids and uses the first six. Number 3 gets 6000031 for
        // the user, 6000032 for the role and 6000033 to 6000036 for the attributes.
        var id = 6000001 + number * 10;
        var player = new Player(world, new Entity.User { Id = id, Name = ByteString.CopyFromUtf8(name) })
        {
            IsNeighbour = true,
        };
        // Wraps around, so there may be more neighbours than heroes.
        var hero = Hero.All[number % Hero.All.Length];
        var role = new Entity.Role
        {
            Id = id + 1,
            Pid = id,
            Cls = hero.Cls,
        };
        role.Attr.Add(
            new Entity.Attr
            {
                Id = id + 2,
                Pid = role.Id,
                Type = ATTR_UPGRADE_LEVEL,
                Lvl = lvl,
            }
        );
        role.Attr.Add(
            new Entity.Attr
            {
                Id = id + 3,
                Pid = role.Id,
                Type = ATTR_TOTAL,
            }
        );
        player.Record.Role.Add(role);
        player.Record.Attr.Add(
            new Entity.Attr
            {
                Id = id + 4,
                Pid = id,
                Type = ATTR_UPGRADE_LEVEL,
                Lvl = lvl,
            }
        );
        player.Record.Attr.Add(
            new Entity.Attr
            {
                Id = id + 5,
                Pid = id,
                Type = ATTR_USER,
            }
        );
        // Runs only now, when the role and both sets of attributes are in place. Changes is
        // emptied afterwards because no client will ever fetch it.
        player.UpdateRoles(0);
        player.Changes.Clear();
        return player;
    }

    // Chat

    /// <summary>Puts the sender into a line, whatever it says itself, and brings it to those whom it is for.</summary>
    [CarriesOut(EVENT_CHAT)]
    int Chat(Entity.Event evt)
    {
        if (evt.ArgStr.Length > 1000)
            return RC_CHAT_OVEN_LENGTH;

        // Drops the sender's id and level that the client claims. From player 1234 at level 5,
        // "sid=9;slvl=80;text=hi" becomes "sid=1234;slvl=5;text=hi".
        var said = evt.ArgStr.Split(';').Where(pair => !pair.StartsWith("sid=") && !pair.StartsWith("slvl="));
        evt.ArgStr = $"sid={Id};slvl={Level};{string.Join(';', said)}";
        evt.Args.Clear();
        evt.Args.Add(new Entity.EventArg { Info = Name });
        evt.Stamp = Now;

        if (evt.ArgA == CHAT_CHANNEL_PERSONAL)
        {
            var to = world.Find(evt.Arg64);
            if (to == null)
                return RC_USER_NOT_FOUND;

            // Does nothing if the receiver is a neighbour; it answers the sender instead, with a
            // random line.
            to.Hear(evt);
            if (to.IsNeighbour)
                Hear(to.Line(CHAT_CHANNEL_PERSONAL, ChatPrivate, Id, Talk[Random.Shared.Next(Talk.Length)]));
            return RC_OK;
        }
        // Every channel other than the personal one is treated as public.
        foreach (var player in world.Everyone)
            player.Hear(evt);
        // Needs at least one neighbour in the world. One answer is made for each public line, and
        // everyone hears the same one.
        var neighbour = world.Neighbours[Random.Shared.Next(world.Neighbours.Count)];
        var answer = neighbour.Line(CHAT_CHANNEL_WORLD, 1, 0, Talk[Random.Shared.Next(Talk.Length)]);
        foreach (var player in world.Everyone)
            player.Hear(answer);
        return RC_OK;
    }

    static readonly string[] Talk =
    [
        "火还旺着呢。",
        "瓦市今晚又碎了一地。",
        "窑王出招前会先吸一口气。",
        "你的护腕真亮！",
        "打完了来火塘坐坐。",
    ];

    /// <summary>
    /// Builds a line spoken by this player in the same form that Chat gives to a request, but sends
    /// nothing; the caller passes it to Hear. Semicolons separate the pairs in ArgStr, so the text
    /// should hold none.
    /// </summary>
    Entity.Event Line(int channel, int content, long to, string text) =>
        new()
        {
            Idx = EVENT_CHAT,
            ArgA = channel,
            ArgB = content,
            Arg64 = to,
            Stamp = Now,
            ArgStr = $"sid={Id};slvl={Level};text={text}",
            Args = { new Entity.EventArg { Info = Name } },
        };

    /// <summary>Clients drop public lines of operation 0: that is how the answer to the sender looks.</summary>
    void Hear(Entity.Event line)
    {
        if (IsNeighbour)
            return;

        // The same event goes to several players and is also the sender's answer, so Oper may be
        // changed only on a copy.
        var heard = line.Clone();
        heard.Oper = 1;
        Lines.Add(heard);
    }

    /// <summary>Chat on its way to the client.</summary>
    public List<Entity.Event> Lines { get; } = [];

    // Friends

    Entity.Event? RelationTo(long other) =>
        Record.Evt.FirstOrDefault(evt => IsRelation(evt) && (evt.Pid == other || evt.Arg64 == other));

    /// <summary>Changes a relation on both sides. The request goes back as the relation that it has become.</summary>
    [CarriesOut(EVENT_BUDDY_ADD, EVENT_BUDDY_ACCEPT, EVENT_BUDDY_REFUSE, EVENT_BUDDY_DEL, EVENT_BUDDY_BLOCK)]
    int Befriend(Entity.Event evt)
    {
        var other = world.Find(evt.Arg64);
        if (other == this)
            return RC_ROLE_BUDDY_ADD_ITSELF;
        if (other == null)
            return RC_ROLE_BUDDY_NOT_FOUND;

        var held = RelationTo(other.Id);
        // Only the side that was asked may accept or refuse, and only while the request is
        // pending. If 10 asks 20, both sides hold Pid 10 and Arg64 20, so 10 cannot accept its own
        // request.
        if (
            evt.Idx is EVENT_BUDDY_ACCEPT or EVENT_BUDDY_REFUSE
            && (held == null || held.ArgA != BUDDY_STATUS_ADDING || held.Pid == Id)
        )
            return RC_ROLE_BUDDY_REQUEST_NOT_FOUND;
        if (evt.Idx == EVENT_BUDDY_ADD && held?.ArgA == BUDDY_STATUS_NORMAL)
            return RC_ROLE_BUDDY_ADDED_ALREADY;

        // A neighbour cannot answer, so adding one makes the friendship at once. Refusing and
        // deleting both end in BUDDY_STATUS_NONE, which Keep takes as removal.
        var status = evt.Idx switch
        {
            EVENT_BUDDY_ADD => other.IsNeighbour ? BUDDY_STATUS_NORMAL : BUDDY_STATUS_ADDING,
            EVENT_BUDDY_ACCEPT => BUDDY_STATUS_NORMAL,
            EVENT_BUDDY_BLOCK => BUDDY_STATUS_BLOCKING,
            _ => BUDDY_STATUS_NONE,
        };
        // An existing relation keeps its id and direction whoever changes it now, so Pid goes on
        // naming the one who asked first.
        var relation = new Entity.Event
        {
            Id = held?.Id ?? world.NewId(),
            Idx = evt.Idx,
            Pid = held?.Pid ?? Id,
            Arg64 = held?.Arg64 ?? other.Id,
            ArgA = status,
            Stamp = Now,
        };
        evt.Pid = relation.Pid;
        evt.Arg64 = relation.Arg64;
        evt.ArgA = relation.ArgA;
        evt.Stamp = relation.Stamp;
        Keep(relation, other.Id);
        // A block is kept on the blocker's side only, and the other player is not told. Otherwise
        // the other side gets a clone, so that each record owns its object.
        if (status != BUDDY_STATUS_BLOCKING && !other.IsNeighbour)
            other.Keep(relation.Clone(), Id);
        return RC_OK;
    }

    /// <summary>
    /// The relations travel as pushed changes, not in the answer to this request.
    /// </summary>
    [CarriesOut(EVENT_BUDDY_LIST)]
    int ListRelations(Entity.Event evt)
    {
        TellRelations();
        return RC_OK;
    }

    /// <summary>
    /// Removes the old relation first, so a new status replaces it instead of standing beside it.
    /// The push happens even for BUDDY_STATUS_NONE, since the client has to learn of the removal
    /// too.
    /// </summary>
    void Keep(Entity.Event relation, long other)
    {
        if (RelationTo(other) is { } old)
            Record.Evt.Remove(old);
        if (relation.ArgA != BUDDY_STATUS_NONE)
            Record.Evt.Add(relation);
        Push(relation.Idx, OBJECT_EVENT, relation);
    }

    /// <summary>Tells the client of all relations; it knows none after a login.</summary>
    public void TellRelations()
    {
        foreach (var relation in Record.Evt)
            if (IsRelation(relation))
                Push(relation.Idx, OBJECT_EVENT, relation);
    }

    // Mail

    public void Write(string title, string body, params (int Kind, int Count)[] gifts)
    {
        var mail = new Entity.Event
        {
            Id = world.NewId(),
            Pid = Id,
            Idx = EVENT_MAIL_SEND,
            ArgA = PublicMail,
            Createtime = Now,
            Stamp = Now,
            ArgStr = new JsonObject { ["title"] = title, ["body"] = body }.ToJsonString(),
        };
        // Each gift is an argument of the mail, with the item kind in Idx and the count in Num;
        // MarkMail reads them back in this form.
        foreach (var (kind, count) in gifts)
            mail.Args.Add(new Entity.EventArg { Idx = kind, Num = count });
        Record.Evt.Add(mail);
        // Mails are not queued in Changes, so the call that Push would make has to be made here.
        world.Changed();
    }

    /// <summary>
    /// Deleted mails stay in the record and are only filtered out here, so MarkMail cannot find
    /// them either.
    /// </summary>
    public IEnumerable<Entity.Event> Mails =>
        Record.Evt.Where(evt => IsMail(evt) && (evt.Status & MAIL_STATUS_DELETED) == 0);

    /// <summary>Marks a mail; its gifts come with the first extraction.</summary>
    public void MarkMail(long id, int status)
    {
        var mail = Mails.FirstOrDefault(mail => mail.Id == id);
        // Stops a repeated request, and with it a second handing out of the gifts. The status has
        // to be a single flag: the test here looks for any shared bit, while the one below
        // compares the whole value.
        if (mail == null || (mail.Status & status) != 0)
            return;

        // Set before the gifts are given, so the mail already counts as extracted by then.
        mail.Status |= status;
        world.Changed();
        if (status != MAIL_STATUS_EXTRACTED)
            return;

        foreach (var gift in mail.Args)
            Give(gift.Idx, gift.Num, EVENT_MAIL_EXTRACT);
    }
}
