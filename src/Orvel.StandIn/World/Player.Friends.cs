namespace Orvel.StandIn;

// Relations between players, and who is online. A relation is an event in a player's record: pid is the player who
// asked for it or changed it last, arg_64 the other one, and arg_a the status. Neighbours keep none.
sealed partial class Player
{
    /// <summary>
    /// Whether the player is online. Clients find it out in the same way, from the stamps of two variables. A neighbour
    /// can be online without a link.
    /// </summary>
    public bool IsHere => LastLogin != 0 && LastLogin >= StampOf(VARIABLE_USER_LOGOUT);

    public int LastLogin => StampOf(VARIABLE_USER_LOGIN);

    /// <summary>Marks the player as offline, and tells his friends.</summary>
    public void Leave()
    {
        if (!IsHere)
            return;

        Stamp(VARIABLE_USER_LOGOUT, Math.Max(Now, LastLogin + 1));
        TellPresence();
    }

    /// <summary>Tells the client of all relations; it knows none after a login.</summary>
    public void TellRelations()
    {
        foreach (var relation in Record.Evt.Where(IsRelation))
            Push(relation.Idx, OBJECT_EVENT, relation);
    }

    void Arrive()
    {
        Stamp(VARIABLE_USER_LOGIN, Math.Max(Now, StampOf(VARIABLE_USER_LOGOUT)));
        TellPresence();
    }

    void TellPresence()
    {
        foreach (Player other in world.Everyone)
        {
            if (other.IsHere && other.RelationTo(Id)?.ArgA == BUDDY_STATUS_NORMAL)
                other.Push(EVENT_BUDDY_LIST, OBJECT_USER, BriefRecord());
        }
    }

    int StampOf(int variable) => Record.Variable.FirstOrDefault(held => held.Idx == variable)?.Stamp ?? 0;

    void Stamp(int variable, int time) => SetVariable(Record.Variable, Id, variable, 0, 0, "", 0).Stamp = time;

    static bool IsRelation(Entity.Event evt) => evt.Idx is >= EVENT_BUDDY_START and < EVENT_BUDDY_END;

    Entity.Event? RelationTo(long other) =>
        other == Id
            ? null
            : Record.Evt.FirstOrDefault(evt => IsRelation(evt) && (evt.Pid == other || evt.Arg64 == other));

    bool Blocks(Player other) => RelationTo(other.Id)?.ArgA == BUDDY_STATUS_BLOCKING;

    Entity.Event NewRelation(int evt, long from, long to, int status) =>
        new()
        {
            Id = world.NewId(),
            Idx = evt,
            Pid = from,
            Arg64 = to,
            ArgA = status,
            Stamp = Now,
        };

    [CarriesOut(EVENT_BUDDY_LIST)]
    int ListRelations(Entity.Event evt)
    {
        TellRelations();
        return RC_OK;
    }

    /// <summary>
    /// Changes the relation between this player and another. The request's event gets the new status, and goes back
    /// with the answer.
    /// </summary>
    [CarriesOut(EVENT_BUDDY_ADD, EVENT_BUDDY_ACCEPT, EVENT_BUDDY_REFUSE, EVENT_BUDDY_DEL, EVENT_BUDDY_BLOCK)]
    int Befriend(Entity.Event evt)
    {
        Player? other = world.Find(evt.Arg64);
        if (other == this)
            return RC_ROLE_BUDDY_ADD_ITSELF;
        if (other == null)
            return RC_USER_NOT_FOUND;

        int held = RelationTo(other.Id)?.ArgA ?? BUDDY_STATUS_NONE;
        bool wasAsked = held == BUDDY_STATUS_ADDING && RelationTo(other.Id)!.Pid == other.Id;
        bool isBlocked = other.Blocks(this);
        int refusal = evt.Idx switch
        {
            EVENT_BUDDY_ACCEPT or EVENT_BUDDY_REFUSE when !wasAsked => RC_ROLE_BUDDY_REQUEST_NOT_FOUND,
            EVENT_BUDDY_ADD when held == BUDDY_STATUS_NORMAL => RC_ROLE_BUDDY_ADDED_ALREADY,
            EVENT_BUDDY_ADD when held == BUDDY_STATUS_ADDING && !wasAsked => RC_ROLE_BUDDY_REQUEST_ALREADY,
            EVENT_BUDDY_ADD when isBlocked => RC_ROLE_BUDDY_INVALID_OPERATION,
            EVENT_BUDDY_DEL when held == BUDDY_STATUS_NONE => RC_ROLE_BUDDY_NOT_FOUND,
            _ => RC_OK,
        };
        if (refusal != RC_OK)
            return refusal;

        evt.Pid = Id;
        evt.Stamp = Now;
        evt.ArgA = evt.Idx switch
        {
            EVENT_BUDDY_ADD when !wasAsked && !other.IsNeighbour => BUDDY_STATUS_ADDING,
            EVENT_BUDDY_ADD or EVENT_BUDDY_ACCEPT => BUDDY_STATUS_NORMAL,
            EVENT_BUDDY_BLOCK => BUDDY_STATUS_BLOCKING,
            _ => BUDDY_STATUS_NONE,
        };
        Keep(NewRelation(evt.Idx, Id, other.Id, evt.ArgA), other.Id);

        // A block belongs to the player who blocks. The other one only loses a friend, and keeps his own block if he
        // has one.
        int seenByOther = evt.ArgA == BUDDY_STATUS_BLOCKING ? BUDDY_STATUS_NONE : evt.ArgA;
        if (!other.IsNeighbour && !isBlocked)
            other.Keep(NewRelation(evt.Idx, Id, other.Id, seenByOther), Id);
        if (evt.ArgA == BUDDY_STATUS_NORMAL && other.IsNeighbour && wasAsked)
            GetLettersFrom(other);
        return RC_OK;
    }

    void Keep(Entity.Event relation, long other)
    {
        if (RelationTo(other) is { } old)
            Record.Evt.Remove(old);
        if (relation.ArgA != BUDDY_STATUS_NONE)
            Record.Evt.Add(relation);
        Push(relation.Idx, OBJECT_EVENT, relation);
    }
}
