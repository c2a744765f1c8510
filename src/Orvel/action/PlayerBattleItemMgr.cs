/*
 * Keeps battle items and lasting unit states in two separate lists and looks entries up in both by
 * idx. A missing entry gives null from the find methods and 0 from the stack methods.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>The battle items and lasting unit states of a run, and their effect on the hero of the stage.</summary>
[Script]
public sealed partial class PlayerBattleItemMgr
{
    public PlayerObj? plOwner;
    readonly List<PlayerBattleItem> lstItems = [];
    readonly List<PlayerPersistUstateItem> lstUstateItems = [];

    /// <summary>
    /// Hands out the list itself, not a copy, so a caller that adds or removes entries changes the
    /// manager.
    /// </summary>
    public List<PlayerBattleItem> GetAllItems() => lstItems;
    public List<PlayerBattleItem> GetVisibleItems() => lstItems;
    public List<PlayerPersistUstateItem> GetAllUstateItems() => lstUstateItems;
    public void SetOwnerAndApplyBufs(PlayerObj? owner, int nTriggerCondition) { }
    public void ApplyBufAdd(PlayerBattleItem item, int overlap, bool bRefreshSkillChains) { }
    public PlayerBattleItem AddBattleItem(BattleItemConfig conf, int nStack, FunctionParamSet? fps) => new();
    public PlayerBattleItem? FindByIdx(int idx) => lstItems.Find(item => item.idx == idx);
    public int GetItemStack(int idx) => FindByIdx(idx)?.stack ?? 0;
    public void RemoveAllExpiredBattleItem(int nCurSceneSerail) { }
    public void RemoveAll() { }
    public PlayerPersistUstateItem? FindPersistUstateByIdx(int idx) => lstUstateItems.Find(item => item.idx == idx);
    public int GetPersistUstateStack(int idx) => FindPersistUstateByIdx(idx)?.stack ?? 0;
    /// <summary>
    /// Removes every entry with this idx, whereas FindPersistUstateByIdx returns just the first.
    /// </summary>
    public void RemovePersistUstate(int idx) => lstUstateItems.RemoveAll(item => item.idx == idx);
    public void AddPersistUstate(int idx, float str, int stack, FunctionParamSet? fps) { }
}
