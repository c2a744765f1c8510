/*
 * Keeps the main shop's offers and tells listeners the id of each list added.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>The shops.</summary>
[Script]
public sealed partial class ShopMgr : Singleton<ShopMgr>
{
    public interface Listener { void OnShopUpdate(int id); }

    public readonly List<Listener> lstListener = [];
    public ShopItemList? mMainShop;

    public bool data_complete => mMainShop != null;

    public void AddShopItemList(ShopItemList list)
    {
        // A list with id 3 is announced but not kept here. Storing comes first, so listeners
        // already find data_complete true for id 0.
        if (list.id == 0) mMainShop = list;
        for (int i = 0; i < lstListener.Count; i++) lstListener[i].OnShopUpdate(list.id);
    }
}
