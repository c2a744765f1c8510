using Vorn.Lua;

namespace Orvel;

/// <summary>
/// A chapter played in one go: what lasts from stage to stage, and what is saved of it. Scripts drive it, and are
/// notified of its main steps.
/// </summary>
public sealed partial class BattleChapterRun : GetAnyNotifier.Listener
{
    const int SPSlots = PlayerAttr.MAX_SP_SLOT;

    /// <summary>The state of the run; null until one starts.</summary>
    public Entity.BattleSave? mBattleSave;

    /// <summary>Null for a stage outside all chapters.</summary>
    public SceneConfMgr.ChapterConfDetailed? mChapConf;
    public readonly PlayerBattleItemMgr mBattleItemMgr = new();
    public readonly PlayerBattleUsableItemMgr mBattleUsableItemMgr = new();
    public readonly EncounterMgr mEncounterMgr = new();

    /// <summary>The battle experience with which the stage began.</summary>
    public int nBattleExpAtStartScene;

    /// <summary>The battle experience that the screen shows now.</summary>
    public int nBattleExpCur;

    /// <summary>The experience that is needed for the next battle level.</summary>
    public int nBattleExpMaxCached;

    /// <summary>
    /// The highest stage of the chapter's category that the player had passed when <see cref="FreshStartChapter"/> was
    /// last called.
    /// </summary>
    public int nOldMaxSceneIdx;
    public int nLastPassedSceneIdx;

    /// <summary>What the server has given since <see cref="BeginRecordQuestRewards"/>.</summary>
    public readonly List<GetAnyRes> lstRew = [];
    public ScriptObject? mScrObj;

    public LuaTable? mLuaClass => mScrObj?.GetTable();
    public int SceneCount => mChapConf?.Count ?? 0;
    public bool IsWaitingReward => lstRew.Count == 0;

    void Tell(string member, object?[] args) => mScrObj?.CallMember(member, args);

    /// <summary>
    /// Scripts call it when a stage begins. It notes the experience from which <see cref="NotifyBattleEnd"/> counts.
    /// </summary>
    public void NotifyBattleStart(Battle battle)
    {
        nBattleExpAtStartScene = nBattleExpCur;
        Tell("NotifyBattleStart", ScriptUtils.GetParams0());
    }

    /// <summary>Notes the hero's HP and SP, and the battle experience, for the next stage.</summary>
    public void NotifyBattleEnd(Battle battle)
    {
        if (battle.GetSelfPlayer() is not { } self || !self.IsAlive())
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "no pl @ NotifyBattleEnd", true);
            return;
        }
        nBattleExpCur = Sum(nBattleExpAtStartScene, battle.SceneConf?.ExpTotal ?? 0);
        if (mBattleSave is { } save)
        {
            save.Hprremain = self.GetHPR();
            save.Sp.Clear();
            for (int i = 0; i < SPSlots; i++)
                save.Sp.Add(self.GetSP(i));
            save.NBattleExp = nBattleExpCur;
        }
        Tell("NotifyBattleEnd", ScriptUtils.GetParams0());
    }

    /// <summary>
    /// Scripts call it when the player revives, before he tries the lost stage again. In the save, the hero gets all
    /// his HP back but no SP. The experience that the lost try gave is dropped.
    /// </summary>
    public void NotifyRelive()
    {
        if (mBattleSave is { } save)
        {
            save.Hprremain = 0;
            save.Sp.Clear();
            nBattleExpCur = save.NBattleExp;
            save.NReliveCount++;
        }
        Tell("NotifyRelive", ScriptUtils.GetParams0());
    }

    /// <summary>
    /// Adds to the experience that the HUD shows. <see cref="NotifyBattleEnd"/> replaces the sum by the experience at
    /// the start of the stage plus all that the stage gives.
    /// </summary>
    public void AddBattleExp(int exp_add) => nBattleExpCur = Sum(nBattleExpCur, exp_add);

    static int Sum(int a, int b) => (int)Math.Clamp((long)a + b, int.MinValue, int.MaxValue);

    public bool CanUpgradeBattleLvl() => mBattleSave?.NBattleExp >= nBattleExpMaxCached;

    /// <summary>Raises the battle level by one, if the experience suffices.</summary>
    public void UpgradeBattleLvl()
    {
        if (mBattleSave is not { } save)
            return;

        nBattleExpMaxCached = BattleExpConf.Instance.GetExpMaxByLvl(save.NBattleLvl);
        if (save.NBattleExp < nBattleExpMaxCached)
            return;

        save.NBattleExp -= nBattleExpMaxCached;
        save.NBattleLvl++;
        nBattleExpCur = save.NBattleExp;
        nBattleExpMaxCached = BattleExpConf.Instance.GetExpMaxByLvl(save.NBattleLvl);
    }

    // The server pushes the rewards of a stage as records.

    public void BeginRecordQuestRewards() => GetAnyNotifier.AddListener(this);

    public void OnRecvGetAny(GetAnyRes msg) => lstRew.Add(msg);

    void StopRecording()
    {
        lstRew.Clear();
        GetAnyNotifier.RemoveListener(this);
    }

    /// <summary>
    /// The items that the server has given with that event; their counts are the gains, not the stock.
    /// </summary>
    public ItemContainer GetItemGainByEvent(int nEv)
    {
        var gained = new ItemContainer();
        foreach (var push in lstRew)
        {
            if (push.Evt != nEv)
                continue;

            foreach (var any in push.Item)
            {
                if (any.Type != OBJECT_ITEM || DataTreeNodeUtils.AnyToTreeNode(any) is not Item item)
                    continue;

                item.src.Num = item.src.Delta;
                item.UnPackRawData();
                gained.AppendItem(item, false);
            }
        }
        return gained;
    }

    /// <summary>
    /// The chapter of the highest stage that the player has passed in the category; 0 if he has passed none.
    /// </summary>
    public int GetLastOpenChapterIdx(int nSceneCate) =>
        (SceneUtils.GetArchievementQuestByCate(nSceneCate)?.GetServerProgress() ?? 0) / 1000;

    public string GetDebugInfo() =>
        $"chaprun:chap={mChapConf?.chconf.idx ?? 0};bit={mBattleItemMgr.GetAllItems().Count};bus={mBattleItemMgr.GetAllUstateItems().Count};"
        + $"buit={mBattleUsableItemMgr.GetAllItems().Count};enc={mEncounterMgr.HistoryCount};"
        + $"nOldMaxSceneIdx={nOldMaxSceneIdx};rew={lstRew.Count};SceneCount={SceneCount};IsWaitingReward={IsWaitingReward};";
}
