namespace Orvel;

public partial class ShopItemList
{
    public int id;
    public List<ShopItem> lstShopItem = [];
}
