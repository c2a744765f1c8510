/*
 * Collects what a stage gives and shows it on the exp and gold buttons and in the award list.
 * ShowRewItems builds one list from the star rewards and the pass rewards, fills the two buttons,
 * then filters the list and turns it into temporary items. It leaves these in awards, where
 * MarkButton, set as the list's Filled callback, looks up a button's item.
 */
namespace Orvel;

// The rewards: which ones are shown, and how.
public sealed partial class UISceneInfo
{
    /// <summary>The subclass of rewards that the list leaves out.</summary>
    const int HiddenSubClass = 92;

    /// <summary>The rewards in the list, and whether the count of each varies.</summary>
    readonly Dictionary<Item, bool> awards = [];

    public void ShowRewItems()
    {
        if (mSceneConf is not { } conf)
            return;

        var rewards = Marked(
            ItemGroupConf.Instance.GetItemsForEvent1(EVENT_VARIABLE_SET, VARIABLE_SECTOR_LEVEL + conf.Idx),
            ",3star"
        );
        // A stage not yet passed shows its first-pass rewards instead of the repeatable ones, not
        // both.
        rewards.AddRange(
            SceneUtils.CheckScenePassed(conf.Idx)
                ? ItemGroupConf.Instance.GetItemsForEvent1(EVENT_SCENE_PASS_N, conf.Idx)
                : Marked(ItemGroupConf.Instance.GetItemsForEvent1(EVENT_SCENE_PASS_0, conf.Idx), ",first")
        );
        // Done before the filter below, so exp and gold keep their buttons even if the list drops
        // them.
        ShowFirst(btnExp, rewards, ITEM_EXP);
        ShowFirst(btnGold, rewards, ITEM_GOLD);

        var rows = ItemGroupConf.Instance.GetGroupConfList(EVENT_SCENE_PASS_N, conf.Idx, -1) ?? [];
        rewards.RemoveAll(pair =>
            ItemBaseConf.Instance.Find(pair.idx)?.Subclass == HiddenSubClass
            || rows.Exists(row => row.ItemIdx == pair.idx && IsSwitchedOff(row))
        );
        // Keeps the first pair of each idx and does not add counts: star rewards come first, so
        // 100 from stars and 50 from a pass show as 100.
        if (bAutoRemoveDuplicateItem)
            rewards = [.. rewards.DistinctBy(static pair => pair.idx)];
        if (!btnlstAwards.IsAlive())
            return;

        // Must be filled before ShowItemList, since MarkButton skips items that it does not find
        // here.
        awards.Clear();
        foreach (var pair in rewards)
            if (Item.CreateTempItem(pair.idx, pair.num) is { } item)
                awards[item] = pair.tag?.Contains("random", StringComparison.Ordinal) == true;
        btnlstAwards.Filled = MarkButton;
        btnlstAwards.ShowItemList(awards.Keys.ToList());
    }

    /// <summary>
    /// Appends to the tags in place, so "random" becomes "random,first" and still counts as
    /// varying; a null tag becomes ",first".
    /// </summary>
    static List<ItemIdxNumPair> Marked(List<ItemIdxNumPair> pairs, string tag)
    {
        foreach (var pair in pairs)
            pair.tag += tag;
        return pairs;
    }

    internal static void ShowFirst(UIItemButton? button, List<ItemIdxNumPair> rewards, int idx)
    {
        if (button.IsAlive())
            button.ShowItem(
                rewards.Find(pair => pair.idx == idx) is { } pair ? Item.CreateTempItem(pair.idx, pair.num) : null
            );
    }

    /// <summary>Whether the server has switched this reward off with the variable that the row names.</summary>
    static bool IsSwitchedOff(ItemGroupRow row) =>
        row.VarSys != 0 && Client.Cur?.mSysVarList.GetVariableNum(row.VarSys, 0) == 0;

    void MarkButton(UIItemButton button)
    {
        if (!bAutoProcItemButtonTag || button.mItem == null || !awards.TryGetValue(button.mItem, out bool varies))
            return;

        button.Node.Get<UIChildrenSwitcher>().Switch(1);
        if (!varies)
            return;

        button.ltxtNameNum.Write("???");
        button.ltxtNameNum2.Write("???");
    }
}
