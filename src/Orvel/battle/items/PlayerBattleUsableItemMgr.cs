/*
 * Keeps the run's usable items as stacks in one list, which AddItem fills and ConsumeItemNum
 * drains. A picked item whose usetype is UsedWhenPicked takes effect at once and never enters the
 * list. PickItemSucc and AddItemByIdx refresh the major player's skill chain after adding;
 * AddItem, ConsumeItemNum and RemoveAll change only the list, so their callers must see to the
 * chain.
 */
namespace Orvel;

/// <summary>The usable items of a run; the first six are on skill slots.</summary>
public sealed class PlayerBattleUsableItemMgr
{
    public const int MAX_VISIBLE_USABLE_ITEMS = 6;
    const int UsedWhenPicked = 2;

    public PlayerObj? plOwner;
    public readonly List<PlayerBattleUsableItem> lstItems = [];

    public List<PlayerBattleUsableItem> GetAllItems() => lstItems;

    public void SetOwnerAndApplyBufs(PlayerObj? owner)
    {
        plOwner = owner;
        // An item without a table row adds no ustate; otherwise the item's stack is passed on with
        // each ustate.
        foreach (var item in lstItems.Walk())
        foreach (var ustate in item.buitconf?.arUstate ?? [])
            PlayerBattleItemMgr._AddUstateAnew(owner, ustate.idx, ustate.str, item.stack);
    }

    public void PickItemSucc(PlayerObj? plo, BattleUsableItemConfig bconf, int num)
    {
        if (!plo.IsAlive())
            return;

        if (bconf.usetype == UsedWhenPicked)
        {
            // The logic runs once whatever num is, and the stock stays as it was, so no chain
            // refresh is needed.
            plo.TriggerBattleItemLogic(bconf);
            return;
        }
        AddItem(bconf, num);
        Battle.UI?.UstateTextFly($"<color=#08AE0D>{bconf.name}+{num}</color>", "", plo.GetPos());
        (plo as PlayerMajorObj)?.RefreshUsableItemSkillChain();
    }

    /// <summary>
    /// Adds to the stock, up to the item's limit. The limit does not apply while the run has none of the item.
    /// </summary>
    public void AddItem(BattleUsableItemConfig bconf, int num)
    {
        // The outer Max keeps a stack that already exceeds the limit from shrinking. With a limit
        // of 5, 3 held plus 4 gives 5, while 8 held plus 1 stays 8.
        if (FindByIdx(bconf.idx) is { } held)
            held.stack = Math.Max(held.stack, Math.Min(held.stack + num, bconf.maxstorage));
        else
            lstItems.Add(new(bconf.idx, num));
    }

    public void AddItemByIdx(int idx, int num)
    {
        if (Battle.Cur?.GetSelfPlayer() is not { } self)
            return;
        if (BattleUsableItemConfigMgr.Instance.FindByIdx(idx) is not { } conf)
            return;

        AddItem(conf, num);
        (self as PlayerMajorObj)?.RefreshUsableItemSkillChain();
    }

    public PlayerBattleUsableItem? FindByIdx(int idx) => lstItems.Find(item => item.idx == idx);

    public int GetItemNum(int idx) => FindByIdx(idx)?.stack ?? 0;

    public void ConsumeItemNum(PlayerBattleUsableItem? buit, int num)
    {
        if (buit == null)
            return;

        buit.stack -= num;
        // Taking 3 from a stack of 2 leaves -1, which also drops the entry; the next AddItem then
        // starts a new stack.
        if (buit.stack < 1)
            lstItems.Remove(buit);
    }

    public void RemoveAll() => lstItems.Clear();
}
