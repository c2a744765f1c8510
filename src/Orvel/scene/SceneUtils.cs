namespace Orvel;

/// <summary>
/// Answers questions about stages and chapters: which are open or passed, their levels, costs and tickets. Also buys
/// tickets.
/// </summary>
public static partial class SceneUtils
{
    /// <summary>Whether a chapter is open, and the quests that go with it.</summary>
    public sealed class StoryChapterStatus
    {
        public SceneChapterBase? conf;
        public bool bOpen;
        public GameQuest? qstArchievement;
        public GameQuest? qstRewards;
        public ItemTransformRow? cost;
    }

    /// <summary>
    /// The row of <see cref="ItemTransformConf"/> for <see cref="StoryChapterStatus.cost"/>; the same for all chapters.
    /// </summary>
    const int StoryCost = 20000106;

    const int NoQuest = 0;

    /// <summary>The quest that counts how far the player has come in a category.</summary>
    public static GameQuest? GetArchievementQuestByCate(int cate) => Quest(QuestsOf(cate).Progress);

    /// <summary>The quest that holds the rewards of a category; null when it has none.</summary>
    public static GameQuest? GetRewardsQuestByCate(int cate) => Quest(QuestsOf(cate).Rewards);

    static (int Progress, int Rewards) QuestsOf(int cate) =>
        (ClientDef.SceneType)cate switch
        {
            ClientDef.SceneType.SCENE_PVE_NORMAL => (100001, 100101),
            ClientDef.SceneType.SCENE_PVE_ELITE => (100004, 100103),
            ClientDef.SceneType.SCENE_PVE_BOSS => (100003, 100102),
            _ => (NoQuest, NoQuest),
        };

    static GameQuest? Quest(int idx) => idx != NoQuest ? UserFunc.QuestMgr?.FindByIdx(idx) : null;

    /// <summary>
    /// Whether the player has passed the stage. False for an unknown stage; true if the player has no quest that counts
    /// the progress in its category.
    /// </summary>
    public static bool CheckScenePassed(int idx) =>
        SceneConfMgr.Instance.GetSceneConf(idx) is { } row
        && (GetArchievementQuestByCate(row.Cate) is not { } quest || quest.GetServerProgress() >= idx);

    public static StoryChapterStatus QueryStoryChapterStatus(int cate, int serial)
    {
        var status = new StoryChapterStatus();
        if (SceneConfMgr.Instance.GetChapterDetail(cate, serial) is not { } detail)
            return status;

        status.conf = detail.chconf;
        status.qstArchievement = GetArchievementQuestByCate(cate);
        status.qstRewards = GetRewardsQuestByCate(cate);
        status.bOpen =
            status.qstArchievement != null
            && detail.At(0) is { } first
            && (first.PreA == 0 || CheckScenePassed(first.PreA));
        status.cost = ItemTransformConf.Instance.FindById(StoryCost);
        return status;
    }

    public static int GetMaxOpenChapterIdx(int cate)
    {
        if (GetArchievementQuestByCate(cate) is not { } quest)
            return 0;

        int progress = quest.GetServerProgress();
        var chapters = SceneConfMgr.Instance.lstChapterDetail;
        var lastOpen = chapters.FindLast(detail => detail.chconf.cate == cate && detail.At(0)?.PreA <= progress);
        return lastOpen?.chconf.idx ?? 0;
    }

    /// <summary>The level of a stage's enemies, which rises evenly through the chapter.</summary>
    public static float GetLvlFromChapter(SceneChapterBase? chconf, int sceneidx)
    {
        if (chconf == null)
            return 1;

        int stages = chconf.endscene - chconf.startscene;
        return stages < 1
            ? chconf.startreflvl
            : Num.Lerp(chconf.startreflvl, chconf.endreflvl, (float)(sceneidx - chconf.startscene) / stages);
    }

    public static string PveIdxToPveTitle(int idx) =>
        SceneConfMgr.Instance.GetSceneConf(idx) is { } row ? new FunctionParamSet(row.ExtArg).GetS("TitleNum") : "";

    public static int GetPveLimitLevel(int nPveID) => SceneConfMgr.Instance.GetSceneConf(nPveID)?.Lvl ?? 0;

    public static int GetSceneRecommCombat(SceneBaseRow row) => row.RecommEff;

    public static int GetSceneCostEnergy(SceneBaseRow row) =>
        (row.CostEnterIdxA == ITEM_STRENGTH ? row.CostEnterNumA : 0)
        + (row.CostLeaveIdxA == ITEM_STRENGTH ? row.CostLeaveNumA : 0);

    /// <summary>Reads a level. It can be relative to the player's level, as in "pl+2" or "pl-5".</summary>
    public static float NPCLevelFromSceneNPCLevel(string s)
    {
        if (s.StartsWith("pl+", StringComparison.Ordinal))
            return UserFunc.CurUserLvl + GameUtils.String2Float(s[3..]);
        if (s.StartsWith("pl-", StringComparison.Ordinal))
            return Math.Max(1, UserFunc.CurUserLvl - GameUtils.String2Float(s[3..]));
        return GameUtils.String2Float(s);
    }
}
