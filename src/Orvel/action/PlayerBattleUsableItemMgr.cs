/*
 * Keeps the usable items in one list and looks them up by idx; an item that is not there counts as
 * 0 pieces.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>The usable items of a run; the first six are on skill slots.</summary>
[Script]
public sealed partial class PlayerBattleUsableItemMgr
{
    public const int MAX_VISIBLE_USABLE_ITEMS = 6;

    public PlayerObj? plOwner;
    readonly List<PlayerBattleUsableItem> lstItems = [];

    /// <summary>
    /// This is the live list, so RemoveAll also empties it for a caller that still holds it.
    /// </summary>
    public List<PlayerBattleUsableItem> GetAllItems() => lstItems;
    public void SetOwnerAndApplyBufs(PlayerObj? owner) { }
    public void PickItemSucc(PlayerObj? plo, BattleUsableItemConfig bconf, int num) { }
    public void AddItem(BattleUsableItemConfig bconf, int num) { }
    public void AddItemByIdx(int idx, int num) { }
    public PlayerBattleUsableItem? FindByIdx(int idx) => lstItems.Find(item => item.idx == idx);
    public int GetItemNum(int idx) => FindByIdx(idx)?.stack ?? 0;
    public void ConsumeItemNum(PlayerBattleUsableItem? buit, int num) { }
    public void RemoveAll() => lstItems.Clear();
}
