namespace Orvel;

/// <summary>Offers of shops; the list with id 0 is the whole table.</summary>
public sealed class ShopItemList
{
    public int id;
    public readonly List<ShopItem> lstShopItem = [];

    /// <summary>Of the last draw.</summary>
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

    /// <summary>-1 stands for any.</summary>
    public List<ShopItem> GetShopItemsByTypeAndCate(int mallType, int cate) =>
        lstShopItem.FindAll(item =>
            (mallType == -1 || item.src.Mall == mallType) && (cate == -1 || item.src.Cate == cate)
        );

    /// <summary>
    /// What a shop offers: fixed rows, and from each category as many as its first row says. The server draws the same
    /// with the same seed.
    /// </summary>
    public ShopItemList GetShopItemListByMallType(int mallType, int seed)
    {
        var rows = GetShopItemsByTypeAndCate(mallType, -1);
        var offer = Of(rows.Where(row => row.src.Cate == 0 && row.src.Num != 0));
        foreach (int cate in rows.Select(row => row.src.Cate).Where(cate => cate != 0).Distinct())
        {
            ssrand = new GameServerSeedRandom(unchecked(seed + cate));
            var pool = rows.FindAll(row => row.src.Cate == cate);
            for (int left = pool[0].src.Num; left > 0 && RollShopItem(pool, ssrand) is { } row; left--)
            {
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
