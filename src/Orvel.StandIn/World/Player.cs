using Google.Protobuf.Collections;

namespace Orvel.StandIn;

/// <summary>
/// One user of the server, either a real one or a made-up neighbour: the record, and the requests that change it.
/// </summary>
sealed partial class Player(World world, Entity.User record, AnsweredRequests? answered = null)
{
    const int StartingGold = 100;

    /// <summary>The whole record. Clients get it as a <see cref="LoginRecord"/> or <see cref="BriefRecord"/>.</summary>
    public Entity.User Record { get; } = record;
    public AnsweredRequests Answered { get; } = answered ?? new();
    public long Id => Record.Id;
    public string Name => Record.Name.ToStringUtf8();
    public int Combat => AttrOf(Record.Attr, ATTR_USER)?.Combat ?? 0;

    /// <summary>
    /// Records that still have to be sent to the client. Each is a copy from when it was added here, with the event
    /// that changed it.
    /// </summary>
    public List<(int Evt, int Type, ByteString Record)> Changes { get; } = [];
    public int Level => AttrOf(Record.Attr, ATTR_UPGRADE_LEVEL)?.Lvl ?? 1;

    int Now => world.Now;
    Tables Tables => world.Tables;

    public static Player Create(World world)
    {
        long id = world.NewId();
        var player = new Player(
            world,
            new Entity.User
            {
                Id = id,
                Name = ByteString.CopyFromUtf8(world.Translate($"旅人{id % 1000}")),
                Createtime = world.Now,
                Stamp = world.Now,
            }
        );
        player.Begin();
        return player;
    }

    void Begin()
    {
        Record.Attr.Add(NewAttr(Id, ATTR_UPGRADE_LEVEL, 1));
        Record.Attr.Add(NewAttr(Id, ATTR_USER, 0));
        JoinAllDue(0);
        Entity.Role first = Record.Role[0];
        Give(ITEM_STRENGTH, EnergyLimit, 0);
        Give(ITEM_GOLD, StartingGold, 0);
        SetVariable(Record.Variable, Id, VARIABLE_USER_ROLE_CURRENT, first.Cls, first.Id, "", 0);
        SetVariable(Record.Variable, Id, VARIABLE_USER_LEVEL, 1, 0, "", 0);
        DeliverLetters(EVENT_USER_CREATE);
        GetFirstFriendRequests();
    }

    /// <summary>Whether a saved record has what every handler takes for granted.</summary>
    public static bool IsPlayable(Entity.User user)
    {
        return user is { Id: not 0, Role.Count: > 0 }
            && HasLevelAnd(ATTR_USER, user.Attr)
            && user.Role.All(role => HasLevelAnd(ATTR_TOTAL, role.Attr));

        static bool HasLevelAnd(int sum, RepeatedField<Entity.Attr> list) =>
            AttrOf(list, ATTR_UPGRADE_LEVEL) != null && AttrOf(list, sum) != null;
    }

    /// <summary>
    /// The record as the user gets it at login: without the events that are relations, mails or used gift codes.
    /// </summary>
    public Entity.User LoginRecord()
    {
        var user = SeenRecord();
        user.Evt.Clear();
        user.Evt.Add(Record.Evt.Where(evt => !IsRelation(evt) && evt.Idx is not (EVENT_MAIL_SEND or EVENT_CDKEY_USE)));
        return user;
    }

    /// <summary>
    /// The record as other players may see it: no items, quests or events, and of the user's variables only the public
    /// ones.
    /// </summary>
    public Entity.User BriefRecord()
    {
        var user = SeenRecord();
        user.Item.Clear();
        user.Quest.Clear();
        user.Evt.Clear();
        user.Variable.Clear();
        user.Variable.Add(
            Record.Variable.Where(variable => variable.Idx is >= VARIABLE_PUBLIC_BEGIN and < VARIABLE_PUBLIC_END)
        );
        return user;
    }

    /// <summary>
    /// A copy of the record with only those heroes that the hero table still has. If the table has none of them, the
    /// copy keeps all; the player gets a new hero at the next login.
    /// </summary>
    Entity.User SeenRecord()
    {
        var user = Record.Clone();
        if (!Heroes.Any())
            return user;

        user.Role.Clear();
        user.Role.Add(Heroes.Select(role => role.Clone()));
        return user;
    }

    public void OnLogin()
    {
        CutStamps();

        // The tables may have changed since the last login: heroes come and go, new categories of stages need a
        // line-up, and new quests a record.
        JoinAllDue(0);
        FreePlaces();
        FillLineups(0);
        RefreshGear();
        UpdateRoles(0);
        foreach (var quest in Tables.Quests)
            QuestOf(quest.Idx);
        RecoverEnergy(0);
        Arrive();
    }

    /// <summary>
    /// Sets stamps that lie in the future to now. They are from before the clock was put back, and would count as
    /// today's until their date has come.
    /// </summary>
    public void CutStamps()
    {
        foreach (var variable in Record.Variable.Where(variable => variable.Stamp > Now))
        {
            variable.Stamp = Now;
            if (variable.Idx != VARIABLE_USER_SCENE) // pushing it would send the client into that stage
                Push(0, OBJECT_VARIABLE, variable);
        }
        foreach (var quest in Record.Quest.Where(quest => quest.Stamp > Now))
        {
            quest.Stamp = Now;
            Push(0, OBJECT_QUEST, quest);
        }
    }

    void Push(int evt, int type, IMessage changed)
    {
        Changes.Add((evt, type, changed.ToByteString()));
        world.Changed();
    }

    Entity.Variable SetVariable(
        RepeatedField<Entity.Variable> list,
        long owner,
        int idx,
        int val32,
        long val64,
        string text,
        int evt
    )
    {
        var variable = list.FirstOrDefault(other => other.Idx == idx);
        if (variable == null)
        {
            variable = new Entity.Variable
            {
                Id = idx,
                Idx = idx,
                Pid = owner,
                Createtime = Now,
            };
            list.Add(variable);
        }

        variable.Val32 = val32;
        variable.Val64 = val64;
        variable.Val = ByteString.CopyFromUtf8(text);
        variable.Stamp = Now;
        Push(evt, OBJECT_VARIABLE, variable);
        return variable;
    }

    int VariableOf(int idx) => Record.Variable.FirstOrDefault(variable => variable.Idx == idx)?.Val32 ?? 0;

    /// <summary>The value of a daily counter; 0 when it was last set before today.</summary>
    int TodayOf(int idx) =>
        Record.Variable.FirstOrDefault(variable => variable.Idx == idx && variable.Stamp >= world.DayStart)?.Val32 ?? 0;

    Entity.Attr NewAttr(long owner, int type, int lvl) =>
        new()
        {
            Id = world.NewId(),
            Pid = owner,
            Type = type,
            Lvl = lvl,
            Createtime = Now,
            Stamp = Now,
        };

    static Entity.Attr? AttrOf(RepeatedField<Entity.Attr> list, int type) =>
        list.FirstOrDefault(attr => attr.Type == type);
}
