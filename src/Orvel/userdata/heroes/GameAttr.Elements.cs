namespace Orvel;

public sealed partial class GameAttr
{
    static readonly int[] needed = [ATTR_ATK, ATTR_DEF, ATTR_HP];
    static readonly int[] neededOfJewels = [ATTR_DAMADDR, ATTR_DAMRESIST];

    /// <summary>The attributes that screens list: those above 0, without ATTR_COMBATP.</summary>
    public List<ItemAttrElement> GetAttrElemList() =>
        Sorted(Elements(static item => item.Type != 0 && item.Type != ATTR_COMBATP && item.Val > 0));

    /// <summary>The attributes with types in this range, also those that are 0 or below.</summary>
    public List<ItemAttrElement> GetAttrElemListRange(int tmin, int tmax) =>
        Sorted(Elements(item => item.Type >= tmin && item.Type <= tmax));

    /// <summary>
    /// Like <see cref="GetAttrElemList"/>, but in the order of the record, and without the rates that raise other
    /// attributes.
    /// </summary>
    public List<ItemAttrElement> GetAttrElemListCutRate() =>
        Elements(static item =>
            item.Type is not (0 or ATTR_ATKADDR or ATTR_DEFADDR or ATTR_HPADDR or ATTR_COMBATP) && item.Val > 0
        );

    /// <summary>
    /// Like <see cref="GetAttrElemList"/>, but the rates that raise other attributes are added to those instead of
    /// being listed.
    /// </summary>
    public List<ItemAttrElement> GetAttrElemListByAddRate()
    {
        var list = GetAttrElemListCutRate();
        foreach (var element in list)
        {
            int rate = element.t switch
            {
                ATTR_HP => ATTR_HPADDR,
                ATTR_DEF => ATTR_DEFADDR,
                ATTR_ATK => ATTR_ATKADDR,
                _ => 0,
            };
            if (rate != 0)
                element.v = int.CreateSaturating(element.v + (long)element.v * GetAttrByType(rate) / 10000);
        }
        return Sorted(list);
    }

    public List<ItemAttrElement> GetAttrNeedElemList() => Chosen(needed);

    public List<ItemAttrElement> GetJewerAttrNeedElemList() => Chosen(neededOfJewels);

    public ItemAttrElement? GetAttrElem(int tp) => Find(tp) is { } item ? Element(item) : null;

    /// <summary>The percentage of the last entry with the type 0; 0 if there is none.</summary>
    public int GetAttrNoneRate()
    {
        for (int i = src.Item.Count - 1; i >= 0; i--)
            if (src.Item[i].Type == 0)
                return src.Item[i].Percent;
        return 0;
    }

    List<ItemAttrElement> Chosen(int[] types)
    {
        var list = new List<ItemAttrElement>();
        foreach (int wanted in types)
            if (src.Item.LastOrDefault(item => item.Type == wanted) is { Val: not 0 } item)
                list.Add(Element(item));
        return list;
    }

    List<ItemAttrElement> Elements(Func<Entity.AttrItem, bool> fits)
    {
        var list = new List<ItemAttrElement>();
        foreach (var item in src.Item)
            if (fits(item))
                list.Add(Element(item));
        return list;
    }

    static ItemAttrElement Element(Entity.AttrItem item) => new(item.Type, item.Val, item.Percent);

    static List<ItemAttrElement> Sorted(List<ItemAttrElement> list)
    {
        GameUtils.StableSort(list, static (a, b) => a.t.CompareTo(b.t));
        return list;
    }
}
