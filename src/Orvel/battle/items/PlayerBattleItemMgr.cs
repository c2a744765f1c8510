namespace Orvel;

/// <summary>The battle items and lasting ustates of a run, and their effect on the hero of the stage.</summary>
public sealed class PlayerBattleItemMgr
{
    /// <summary>The duration of a ustate that is to stay for good, in seconds.</summary>
    internal const float Forever = 999999;

    /// <summary>The hero to whom the items are applied. Between stages he may be destroyed.</summary>
    public PlayerObj? plOwner;

    /// <summary>In the order in which they were first gained, like <see cref="lstUstateItems"/>.</summary>
    public readonly List<PlayerBattleItem> lstItems = [];
    public readonly List<PlayerPersistUstateItem> lstUstateItems = [];

    /// <summary>
    /// The items and ustates that the present hero has already received. The script of one item may give him others
    /// before their turn comes, and they must not be applied twice.
    /// </summary>
    readonly HashSet<object> applied = [];

    static int CurSceneSerial => Battle.Cur?.SceneConf?.Sn ?? 0;

    public List<PlayerBattleItem> GetAllItems() => lstItems;

    public List<PlayerBattleItem> GetVisibleItems() => lstItems.FindAll(item => item.conf is { uihide: 0 });

    public List<PlayerPersistUstateItem> GetAllUstateItems() => lstUstateItems;

    public void SetOwnerAndApplyBufs(PlayerObj? owner, int nTriggerCondition)
    {
        plOwner = owner;
        applied.Clear();
        foreach (var item in lstItems.Walk())
            if (!applied.Contains(item))
                ApplyBufAdd(item, item.stack, false);
        foreach (var item in lstUstateItems.Walk())
            if (applied.Add(item))
                _AddUstateAnew(owner, item.idx, item.str, item.stack);
    }

    /// <summary>
    /// Gives the hero the item's ustates and runs its script. <paramref name="bRefreshSkillChains"/> also builds his
    /// skill chains again: a skill can have variants for heroes who hold an item.
    /// </summary>
    public void ApplyBufAdd(PlayerBattleItem item, int overlap, bool bRefreshSkillChains)
    {
        if (!plOwner.IsAlive())
            return;

        applied.Add(item);
        if (item.conf is { } conf)
        {
            foreach (var ustate in conf.arUstate)
                _AddUstateAnew(plOwner, ustate.idx, ustate.str, overlap);
            if (conf.script_op != "")
                ScriptMgr.Instance.ScriptStaticCall(
                    "BattleItemOP." + conf.script_op,
                    ScriptUtils.GetParams3(plOwner, item, conf.script_fps)
                );
        }
        if (bRefreshSkillChains)
            plOwner.mBattleSkills?.BuildNonItemSkillChain();
        item.nLastTriggeredSceneSerial = CurSceneSerial;
    }

    internal static void _AddUstateAnew(PlayerObj? owner, int idx, float str, int overlap)
    {
        if (!owner.IsAlive() || owner.mUstateMgr is not { } ustates)
            return;

        ustates.Remove(idx);
        ustates.AddUstate(idx, Forever, str, overlap, owner, null);
    }

    public PlayerBattleItem AddBattleItem(BattleItemConfig conf, int nStack, FunctionParamSet? fps)
    {
        var item = FindByIdx(conf.idx);
        if (item == null)
            lstItems.Add(item = new() { idx = conf.idx, conf = conf });
        item.stack += nStack;
        item.gaintimes += fps?.SafeI("GainTimes", 1) ?? 1;
        item.nStartSceneSerial = fps?.SafeI("SceneSerial", CurSceneSerial) ?? CurSceneSerial;
        ApplyBufAdd(item, item.stack, true);
        return item;
    }

    public PlayerBattleItem? FindByIdx(int idx) => lstItems.Find(item => item.idx == idx);

    public int GetItemStack(int idx) => FindByIdx(idx)?.stack ?? 0;

    /// <summary>
    /// Removes the items that have lasted for their number of stages. Their ustates stay on the hero until the stage
    /// ends.
    /// </summary>
    public void RemoveAllExpiredBattleItem(int nCurSceneSerail) =>
        lstItems.RemoveAll(item =>
            item.conf is { remain_scene_switch: >= 1 and var stages }
            && item.nStartSceneSerial + stages - 1 < nCurSceneSerail
        );

    public void RemoveAll()
    {
        lstItems.Clear();
        lstUstateItems.Clear();
    }

    public PlayerPersistUstateItem? FindPersistUstateByIdx(int idx) => lstUstateItems.Find(item => item.idx == idx);

    public int GetPersistUstateStack(int idx) => FindPersistUstateByIdx(idx)?.stack ?? 0;

    public void RemovePersistUstate(int idx) => lstUstateItems.RemoveAll(item => item.idx == idx);

    public void AddPersistUstate(int idx, float str, int stack, FunctionParamSet? fps)
    {
        var item = FindPersistUstateByIdx(idx);
        if (item == null)
            lstUstateItems.Add(
                item = new()
                {
                    idx = idx,
                    str = str,
                    nStartSceneSerial = fps?.SafeI("SceneSerial", CurSceneSerial) ?? CurSceneSerial,
                }
            );
        item.stack += stack;
        if (!plOwner.IsAlive() || plOwner.mUstateMgr is not { } ustates)
            return;

        applied.Add(item);
        int missing = item.stack - (ustates.Find(idx)?.Overlap ?? 0);
        ustates.AddUstate(new(idx, Forever, str, missing, new() { caster = plOwner }));
    }
}
