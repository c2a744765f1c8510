namespace Orvel;

/// <summary>A list of shop offers: the whole table, or a part of it.</summary>
public sealed class ShopItemList
{
    const int Any = -1;

    /// <summary>The category of rows that are not picked at random. They are offered unless their Num is 0.</summary>
    const int FixedCate = 0;
    public int id;
    public readonly List<ShopItem> lstShopItem = [];

    /// <summary>
    /// The random numbers that picked the rows of the last category; null until rows are first picked at random.
    /// </summary>
    public GameServerSeedRandom? ssrand;

    public int Count => lstShopItem.Count;

    public ShopItem At(int i) => lstShopItem[i];

    public static ShopItemList ParsePB(Config.ItemMall table) => Of(table.Item.Select(row => new ShopItem(row)));

    internal static ShopItemList Of(IEnumerable<ShopItem> items)
    {
        var list = new ShopItemList();
        list.lstShopItem.AddRange(items);
        return list;
    }

    public ShopItem? FindByIdx(int idx) => lstShopItem.Find(item => item.src.Id == idx);

    public ShopItem? GetByTypeAndDestItem(int nMall, int idx) =>
        lstShopItem.Find(item => item.src.Mall == nMall && item.src.DstIdx == idx);

    public ShopItem? GetByTypeAndSrcItem(int nMall, int idx) =>
        lstShopItem.Find(item => item.src.Mall == nMall && item.src.SrcIdx == idx);

    /// <summary>The rows of a shop and a category; -1 stands for any shop or any category.</summary>
    public List<ShopItem> GetShopItemsByTypeAndCate(int mallType, int cate) =>
        lstShopItem.FindAll(item =>
            (mallType == Any || item.src.Mall == mallType) && (cate == Any || item.src.Cate == cate)
        );

    /// <summary>
    /// What a shop offers: its fixed rows, and rows picked at random from each other category. The first row of a
    /// category says how many. The server picks the same rows with the same seed.
    /// </summary>
    public ShopItemList GetShopItemListByMallType(int mallType, int seed)
    {
        var rows = GetShopItemsByTypeAndCate(mallType, Any);
        var offer = Of(rows.Where(row => row.src.Cate == FixedCate && row.src.Num != 0));
        foreach (int cate in rows.Select(row => row.src.Cate).Where(cate => cate != FixedCate).Distinct())
        {
            ssrand = new GameServerSeedRandom(unchecked(seed + cate));
            var pool = rows.FindAll(row => row.src.Cate == cate);
            for (int left = pool[0].src.Num; left > 0; left--)
            {
                if (RollShopItem(pool, ssrand) is not { } row)
                    break;
                offer.lstShopItem.Add(row);
                pool.Remove(row);
            }
        }
        return offer;
    }

    public ShopItem? RollShopItem(List<ShopItem> pool, GameServerSeedRandom generator) =>
        generator.Pick(pool, static row => row.src.Weight);

    // Shops of this game have no levels.
    public int GetRefreshLevel() => 0;

    public bool IsLvlBetweenLimit() => false;
}
