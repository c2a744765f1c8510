using Vorn.Lua;

namespace Orvel;

/// <summary>The offers of a shop; the main one has id 0.</summary>
[Script]
public sealed partial class ShopItemList
{
    public int id;
    public readonly List<ShopItem> lstShopItem = [];

    public int Count => lstShopItem.Count;
    public ShopItem At(int i) => lstShopItem[i];

    public static ShopItemList ParsePB(Config.ItemMall table)
    {
        var list = new ShopItemList();
        foreach (var row in table.Item) list.lstShopItem.Add(new(row));
        return list;
    }
}
