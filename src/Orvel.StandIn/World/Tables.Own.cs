using Google.Protobuf.Reflection;

namespace Orvel.StandIn;

// The tables that the server keeps to itself, and what heroes are worth by them.
public sealed partial class Tables
{
    internal IReadOnlyList<HeroRow> Heroes { get; private set; } = [];
    internal IReadOnlyList<LetterRow> Letters { get; private set; } = [];
    internal IReadOnlyList<GiftCodeRow> GiftCodes { get; private set; } = [];
    internal IReadOnlyList<NeighbourRow> Neighbours { get; private set; } = [];

    internal HeroRow? Hero(int cls) => Heroes.FirstOrDefault(row => row.Cls == cls);

    /// <summary>The rows of each grade stand together, and ascend by level.</summary>
    IReadOnlyList<RoleAttrRow> Strengths { get; set; } = [];

    /// <summary>Null when the server has no table of that name to itself.</summary>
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
    /// What a hero has at a level without any gear; between the levels of two rows it grows evenly. Null for a class
    /// without rows.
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
            Hp = Between(last.Hp, next.Hp),
            Atk = Between(last.Atk, next.Atk),
            Def = Between(last.Def, next.Def),
            Crir = last.Crir,
        };

        int Between(long low, long high) => (int)(low + (high - low) * (lvl - last.Lvl) / (next.Lvl - last.Lvl));
    }
}
