using Google.Protobuf.Reflection;

namespace Orvel.StandIn;

// The tables that the server does not hand out, and the attributes of heroes and items at a level.
public sealed partial class Tables
{
    internal IReadOnlyList<HeroRow> Heroes { get; private set; } = [];
    internal IReadOnlyList<LetterRow> Letters { get; private set; } = [];
    internal IReadOnlyList<GiftCodeRow> GiftCodes { get; private set; } = [];
    internal IReadOnlyList<NeighbourRow> Neighbours { get; private set; } = [];

    internal HeroRow? Hero(int cls) => Heroes.FirstOrDefault(row => row.Cls == cls);

    /// <summary>The attributes of heroes by grade and level. The rows of a grade have to ascend by level.</summary>
    IReadOnlyList<RoleAttrRow> Strengths { get; set; } = [];

    /// <summary>The type of the server's own table with this name; null if there is none.</summary>
    internal static MessageDescriptor? OwnTable(string name) =>
        Own.OwnReflection.Descriptor.FindTypeByName<MessageDescriptor>(name);

    internal Tables Add(IMessage own)
    {
        switch (own)
        {
            case Own.Hero heroes:
                Heroes = heroes.Item;
                break;
            case Own.Letter letters:
                Letters = letters.Item;
                break;
            case Own.GiftCode codes:
                GiftCodes = codes.Item;
                break;
            case Own.Neighbour neighbours:
                Neighbours = neighbours.Item;
                break;
        }
        return this;
    }

    /// <summary>
    /// A hero's attributes at a level, without any gear. Between the levels of two rows, all but the critical rate
    /// grows evenly. Null for a class without rows.
    /// </summary>
    internal RoleAttrRow? StrengthOf(int cls, int lvl)
    {
        int? grade = Hero(cls)?.Grade;
        RoleAttrRow[] rows = [.. Strengths.Where(row => row.Idx == grade)];
        RoleAttrRow? next = Array.Find(rows, row => row.Lvl > lvl);
        RoleAttrRow? last = Array.FindLast(rows, row => row.Lvl <= lvl);
        if (last == null || next == null)
            return last ?? next;

        return new RoleAttrRow
        {
            Hp = At(last.Hp, next.Hp),
            Atk = At(last.Atk, next.Atk),
            Def = At(last.Def, next.Def),
            Crir = last.Crir,
        };

        int At(int low, int high) => Between((last.Lvl, low), (next.Lvl, high), lvl);
    }

    /// <summary>
    /// The values that an attribute of an item or hero has at a level. Between the levels that have rows they grow
    /// evenly, as in clients. Above the last they stay the same. If only one level has rows, they hold for every level.
    /// </summary>
    internal IEnumerable<(int Attr, int Val)> GainsOf(int group, int type, int lvl)
    {
        AttrGroupRow[][] levels =
        [
            .. AttrGroups
                .Where(row => row.Idx == group && row.Type == type)
                .GroupBy(row => row.Lvl, (_, rows) => rows.ToArray())
                .OrderBy(rows => rows[0].Lvl),
        ];
        var reached = levels.Length == 1 ? levels[0] : Array.FindLast(levels, rows => rows[0].Lvl <= lvl) ?? [];
        var next = Array.Find(levels, rows => rows[0].Lvl > lvl);
        if (next == null || reached.Length == 0 || reached[0].Lvl >= lvl)
            return reached.Select(row => (row.Attr, row.AttrValMin));

        return reached.Zip(
            next,
            (low, high) => (low.Attr, Between((low.Lvl, low.AttrValMin), (high.Lvl, high.AttrValMin), lvl))
        );
    }

    static int Between((int Lvl, int Val) low, (int Lvl, int Val) high, int lvl) =>
        (int)(low.Val + ((long)high.Val - low.Val) * (lvl - low.Lvl) / (high.Lvl - low.Lvl));
}
