namespace Orvel.StandIn;

// The heroes who go into battles. A category of stages can have several line-ups, each with an order number.
sealed partial class Player
{
    Entity.Event? LineupOf(int cate, int order = 0) =>
        Record.Evt.FirstOrDefault(evt => evt.Idx == EVENT_ROLE_TEAM && evt.ArgA == cate && evt.ArgB == order);

    static int CountPlaces(Entity.Event lineup, int kind) => lineup.Args.Count(place => place.Num == kind);

    [CarriesOut(EVENT_ROLE_TEAM)]
    int SetLineup(Entity.Event evt)
    {
        var heroes = evt.Args.Where(place => place.Num is AT_MAINROLE or AT_SUMMONROLE).ToArray();
        if (heroes.Any(place => RoleOf(place.Id) == null))
            return RC_ROLE_NOT_FOUND;

        int mostMain = Tables.Category(evt.ArgA)?.MainRoleMax ?? 0;
        int main = CountPlaces(evt, AT_MAINROLE);
        if (main == 0 || main > mostMain || heroes.DistinctBy(place => place.Id).Count() < heroes.Length)
            return RC_COMMON_INVALID_REQUEST;

        var old = LineupOf(evt.ArgA, evt.ArgB);
        var lineup = evt.Clone();
        lineup.Id = old?.Id ?? world.NewId();
        lineup.Pid = Id;
        lineup.Stamp = Now;
        if (old != null)
            Record.Evt.Remove(old);
        Record.Evt.Add(lineup);
        Push(evt.Idx, OBJECT_EVENT, lineup);
        return RC_OK;
    }

    /// <summary>
    /// Refuses if the category's line-up 0 has no main hero. Clients may ask this before they enter a stage.
    /// </summary>
    [CarriesOut(EVENT_ROLE_TEAM_CONFIRM)]
    int ConfirmLineup(Entity.Event evt) =>
        LineupOf(evt.ArgA) is { } lineup && CountPlaces(lineup, AT_MAINROLE) > 0 ? RC_OK : RC_ROLE_NOT_FOUND;

    /// <summary>Removes the heroes that the hero table no longer has from all line-ups.</summary>
    void FreePlaces()
    {
        long[] gone = Record.Role.Except(Heroes).Select(role => role.Id).ToArray();
        foreach (var lineup in Record.Evt.Where(evt => evt.Idx == EVENT_ROLE_TEAM))
        foreach (var place in lineup.Args.Where(place => gone.Contains(place.Id)).ToArray())
            lineup.Args.Remove(place);
    }

    /// <summary>Gives each category a line-up, and fills its free main slots with heroes who are not in it.</summary>
    void FillLineups(int evt)
    {
        foreach (var category in Tables.Categories)
        {
            var lineup = LineupOf(category.Cate) ?? AddLineup(category.Cate);
            int free = Math.Max(category.MainRoleMax, 1) - CountPlaces(lineup, AT_MAINROLE);
            var idle = Heroes.Where(role => lineup.Args.All(place => place.Id != role.Id)).Take(free).ToArray();
            if (idle.Length == 0)
                continue;

            lineup.Args.Add(idle.Select(MainPlace));
            Push(evt, OBJECT_EVENT, lineup);
        }
    }

    static Entity.EventArg MainPlace(Entity.Role role) =>
        new()
        {
            Idx = role.Cls,
            Id = role.Id,
            Num = AT_MAINROLE,
        };

    Entity.Event AddLineup(int cate)
    {
        var lineup = new Entity.Event
        {
            Id = world.NewId(),
            Pid = Id,
            Idx = EVENT_ROLE_TEAM,
            ArgA = cate,
            Stamp = Now,
        };
        Record.Evt.Add(lineup);
        return lineup;
    }
}
