/*
 * Turns rank numbers into colours and star counts, attribute types into names and sprite names,
 * and item costs into text. Two static tables hold the data, and position is the key in both: Of
 * reads the rank table by rank, while the attribute lookups first subtract ATTR_SOLO_COMBAT_BEGIN.
 * A number outside a table gives a fallback, not an exception.
 */
namespace Orvel;

/// <summary>How ranks and attributes are shown.</summary>
public static class ItemDef
{
    public const int ABYSS_TICKET = 502010;

    /// <summary>
    /// Of finds a row by its position and does not check nRank, so the row at index n must describe
    /// rank n.
    /// </summary>
    public static readonly List<ItemRankDef> lstRankDef =
    [
        Rank(0, 255, 255, 255, 0, 1),
        Rank(1, 255, 255, 255, 0, 1),
        Rank(2, 132, 181, 69, 1, 2),
        Rank(3, 106, 138, 240, 2, 3),
        Rank(4, 228, 86, 223, 2, 4),
        Rank(5, 242, 136, 42, 3, 5),
        Rank(6, 245, 78, 78, 3, 6),
    ];

    // By the number of the attribute, from ATTR_SOLO_COMBAT_BEGIN on.
    static readonly (string Name, string Sprite)[] attributes =
    [
        ("", ""),
        ("生命", "icon_hp"),
        ("攻击", "icon_gongji"),
        ("防御", "icon_fangyu"),
        ("暴击几率", "icon_baoji"),
        ("抗暴几率", "icon_kangbao"),
        ("暴伤倍率", "icon_baojishang"),
        ("穿透几率", "icon_chuantoujilv"),
        ("穿透抗性", "icon_chuantoukangxing"),
        ("穿透", "icon_chuantoubili"),
        ("增伤", "icon_shanghenjiashen"),
        ("免伤", "icon_mianshang"),
        ("攻击百分比", "icon_gongji"),
        ("防御百分比", "icon_fangyu"),
        ("生命百分比", "icon_hp"),
        ("无视防御攻击", "icon_gongji"),
        ("闪避", "icon_shanbi"),
        ("暴伤减免", "icon_fangyu"),
        ("", ""),
        ("", ""),
        ("", ""),
        ("火元素", "icon_huo"),
        ("雷元素", "icon_dian"),
        ("毒元素", "icon_du"),
        ("冰元素", "icon_shui"),
        ("元素E", "icon_huo"),
        ("", ""),
        ("", ""),
        ("", ""),
        ("", ""),
        ("", ""),
        ("火元素抗性", "icon_huo"),
        ("雷元素抗性", "icon_dian"),
        ("毒元素抗性", "icon_du"),
        ("冰元素抗性", "icon_shui"),
        ("元素抗性E", "icon_huo"),
    ];

    /// <summary>
    /// Must stay below attributes: static fields are initialised in textual order, so above it the
    /// array would still be null. Empty entries are kept, so that indexes match those of
    /// attributes.
    /// </summary>
    public static readonly string[] arAttrSpriteName = [.. attributes.Select(attribute => attribute.Sprite)];

    public static Color RankToColor(int nRank) => Of(nRank)?.cl ?? Color.White;

    public static int RankMaxStar(int nRank) => Of(nRank)?.nMaxStar ?? 0;

    public static int RankInitStar(int nRank) => Of(nRank)?.nStartStar ?? 0;

    /// <summary>
    /// Outside the array, ElementAtOrDefault gives a tuple with null strings, hence the ??. An
    /// offset of 2 gives "icon_gongji".
    /// </summary>
    public static string AttrTypeToSprite(int attrtype) =>
        attributes.ElementAtOrDefault(attrtype - ATTR_SOLO_COMBAT_BEGIN).Sprite ?? "";

    public static string ItemAttrTypeToString(int t) =>
        attributes.ElementAtOrDefault(t - ATTR_SOLO_COMBAT_BEGIN).Name ?? "";

    public static string ItemCostToString(int item_index, int item_num) =>
        $"{ItemBaseConf.Instance.Find(item_index)?.Name ?? "未知道具"}x{item_num}";

    static ItemRankDef? Of(int nRank) => lstRankDef.ElementAtOrDefault(nRank);

    /// <summary>
    /// Dividing by 255f scales the channels to 0..1: 132 becomes about 0.518, where integer
    /// division would give 0.
    /// </summary>
    static ItemRankDef Rank(int rank, int r, int g, int b, int stars, int most) =>
        new(rank, r / 255f, g / 255f, b / 255f, 1, stars, most);
}
