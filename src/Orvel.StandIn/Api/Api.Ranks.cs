/*
 * Ranks all players and looks players up for the rank and user paths of Answer. Places computes a
 * whole ranking from the world on each call; Rank cuts a range out of it and PlacesOf picks one
 * player's entries. Briefs turns found players into records.
 */
using System.Collections.Specialized;

namespace Orvel.StandIn;

// Ranks, and look-ups of players. These requests need no login.
sealed partial class Api
{
    /// <summary>
    /// Counted in UTF-16 units; a shorter name finds nobody, so an empty one does not match
    /// everybody.
    /// </summary>
    const int ShortestSearch = 2;
    const int MostFound = 20;
    const int AllRanks = 0;

    /// <summary>
    /// Types other than RANK_NORMAL_LVL fall back to combat.
    /// </summary>
    static long Score(Player player, int type) => type == RANK_NORMAL_LVL ? player.Level : player.Combat;

    /// <summary>
    /// Equal scores are ordered by the lower id, so no two players share a place.
    /// </summary>
    Entity.Variable[] Places(int type) =>
        world
            .Everyone.OrderByDescending(player => Score(player, type))
            .ThenBy(player => player.Id)
            .Select(
                (player, i) =>
                    new Entity.Variable
                    {
                        Idx = type,
                        Pid = player.Id,
                        Val32 = i + 1,
                        Val64 = Score(player, type),
                        Val = ByteString.CopyFromUtf8("{\"server\":1}"),
                    }
            )
            .ToArray();

    /// <summary>
    /// Both ends are included and places start at 1; a last place of 0 gives an empty list.
    /// </summary>
    SetEventRes Rank(NameValueCollection query, int first, int last)
    {
        int type = Number(query, "type");
        return new SetEventRes
        {
            Event = new Entity.Event
            {
                ArgA = type,
                Variable = { Places(type).Where(place => place.Val32 >= first && place.Val32 <= last) },
            },
        };
    }

    SetEventRes PlacesOf(NameValueCollection query)
    {
        long id = UserId(query);
        int asked = Number(query, "type");
        // A missing or unreadable type also reads as 0 and so asks for both ranks.
        int[] types = asked == AllRanks ? [RANK_COMBAT, RANK_NORMAL_LVL] : [asked];
        return new SetEventRes
        {
            Event = new Entity.Event { Variable = { types.SelectMany(Places).Where(place => place.Pid == id) } },
        };
    }

    static GetAnyRes Briefs(IEnumerable<Player?> players)
    {
        var found = new GetAnyRes();
        foreach (var player in players)
            if (player != null)
                found.Item.Add(new Entity.Any { Type = OBJECT_USER, Data = player.BriefRecord().ToByteString() });
        return found;
    }

    SetEventRes RankCount(NameValueCollection query) =>
        new()
        {
            Event = new Entity.Event { ArgA = Number(query, "type"), ArgB = world.Everyone.Count() },
        };

    /// <summary>
    /// Ignores case and stops at the limit, in the order of Everyone, without ranking the matches.
    /// </summary>
    IEnumerable<Player> Search(string name) =>
        name.Length < ShortestSearch
            ? []
            : world
                .Everyone.Where(player => player.Name.Contains(name, StringComparison.OrdinalIgnoreCase))
                .Take(MostFound);
}
