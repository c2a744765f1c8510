using Vorn.Lua;

namespace Orvel;

/// <summary>Keeps the offers of all shops.</summary>
public sealed class ShopMgr : Singleton<ShopMgr>
{
    /// <summary>Notified when a list of offers has come.</summary>
    public interface Listener
    {
        void OnShopUpdate(int id);
    }

    // A listener that was added twice is notified twice.
    readonly List<Listener> lstListener = [];

    /// <summary>All rows of all shops; null until the server's table has come.</summary>
    public ShopItemList? mMainShop;

    public bool data_complete => mMainShop != null;

    [NotForScripts]
    public void AddListener(Listener ls) => lstListener.Add(ls);

    [NotForScripts]
    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddShopItemList(ShopItemList shop_item_list)
    {
        if (shop_item_list.id == 0)
            mMainShop = shop_item_list;
        for (int i = 0; i < lstListener.Count; i++)
            try
            {
                lstListener[i].OnShopUpdate(shop_item_list.id);
            }
            catch (Exception e)
            {
                LogMgr.LogException(e);
            }
    }

    /// <summary>The main list if the id is 0; null for other ids, whose lists are not kept.</summary>
    public ShopItemList? Get(int id = 0) => mMainShop?.id == id ? mMainShop : null;

    /// <summary>What a shop offers with this seed.</summary>
    public ShopItemList? GetShopItemListByMalltypeAndSeed(int malltype, int seed) =>
        mMainShop?.GetShopItemListByMallType(malltype, seed);

    public ShopItemList? GetShopItemListByMallCate(int nMall, int nCate) =>
        mMainShop == null ? null : ShopItemList.Of(mMainShop.GetShopItemsByTypeAndCate(nMall, nCate));

    public ShopItem? GetItemByMallAndItemIdx(int nMall, int idx) => mMainShop?.GetByTypeAndDestItem(nMall, idx);

    public ShopItem? GetItemByMallAndSrcItemIdx(int nMall, int idx) => mMainShop?.GetByTypeAndSrcItem(nMall, idx);

    /// <summary>Always empty; scripts may call it.</summary>
    public string ShopItemPriceString(ShopItem item) => "";
}
