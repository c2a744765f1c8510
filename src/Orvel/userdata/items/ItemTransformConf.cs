/*
 * Looks up recipes in the table that SetConfig supplies, and turns the results of a recipe into
 * items. The lookups of a single row differ only in the condition that they pass to First, while
 * GetConfListBySrcItem walks the rows itself to collect several. GetAllTranformedItem builds on
 * GetConfBySrcItem.
 */
namespace Orvel;

/// <summary>Recipes: what is made of what.</summary>
public sealed class ItemTransformConf : Singleton<ItemTransformConf>
{
    public Config.ItemTransform? mCombineConf;

    public bool data_complete => mCombineConf != null;

    public void SetConfig(Config.ItemTransform table) => mCombineConf = table;

    public ItemTransformRow? FindById(int id) => First(row => row.Id == id);

    public ItemTransformRow? GetConfByDestItem(int idx, int tp) => First(row => row.DstIdxA == idx && row.Type == tp);

    /// <summary>
    /// Matches any of the three source fields, whereas GetConfListBySrcItem does not look at
    /// SrcIdx, so a recipe found here can be absent there.
    /// </summary>
    public ItemTransformRow? GetConfBySrcItem(int idx, int tp) =>
        First(row => row.Type == tp && (row.SrcIdx == idx || row.SrcIdxA == idx || row.SrcIdxB == idx));

    /// <summary>
    /// The level must be equal: a row with SrcLvl 3 does not match a lvl of 4.
    /// </summary>
    public ItemTransformRow? GetConfBySrcItemAttrTypeAndLvl(int idx, int tp, int attrTp, int lvl) =>
        First(row => row.Type == tp && row.SrcIdx == idx && row.SrcAttr == attrTp && row.SrcLvl == lvl);

    /// <summary>The recipes that take the item as source A or B. One that takes it as both is listed twice.</summary>
    public List<ItemTransformRow>? GetConfListBySrcItem(int idx, int tp)
    {
        // Null means that no table is set; an empty list means that no recipe fits.
        if (mCombineConf == null)
            return null;

        var recipes = new List<ItemTransformRow>();
        foreach (var row in mCombineConf.Item)
        {
            if (row.Type != tp)
                continue;

            if (row.SrcIdxA == idx)
                recipes.Add(row);
            if (row.SrcIdxB == idx)
                recipes.Add(row);
        }
        return recipes;
    }

    /// <summary>The items that the first recipe of this type makes out of an item.</summary>
    public List<Item> GetAllTranformedItem(int idx, int tp)
    {
        var items = new List<Item>();
        if (GetConfBySrcItem(idx, tp) is not { } row)
            return items;

        Add(row.DstIdxA, row.DstNumA1);
        Add(row.DstIdxB, row.DstNumB1);
        Add(row.DstIdxC, row.DstNumC1);
        Add(row.DstIdxD, row.DstNumD1);
        Add(row.DstIdxE, row.DstNumE1);
        return items;

        // Leaves out empty slots: with DstIdxA 7, DstNumA1 2 and zeros in the other slots, at most
        // one item is listed.
        void Add(int made, int count)
        {
            if (made != 0 && count != 0 && Item.CreateTempItem(made, count) is { } item)
                items.Add(item);
        }
    }

    ItemTransformRow? First(Func<ItemTransformRow, bool> fits) => ProtoUtils.RepeatedFind(mCombineConf?.Item, fits);
}
