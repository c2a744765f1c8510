namespace Orvel;

public static partial class SceneUtils
{
    /// <summary>The quest that counts how far the player has come in a category.</summary>
    public static GameQuest? GetArchievementQuestByCate(int cate) => cate switch
    {
        1 => UserFunc.QuestMgr?.FindByIdx(100001), 2 => UserFunc.QuestMgr?.FindByIdx(100004), 8 => UserFunc.QuestMgr?.FindByIdx(100003), _ => null,
    };

    /// <summary>A stage whose category counts nothing is passed.</summary>
    public static bool CheckScenePassed(int idx) =>
        SceneConfMgr.Instance.GetSceneConf(idx) is { } row && (GetArchievementQuestByCate(row.Cate) is not { } quest || quest.GetServerProgress() >= idx);

    public partial class SceneTicketStatus
    {
        public bool bBuyByCate;
        public int nMaxBuy;
        public int nCurBuy;
        public int nCurBuyCost;
        public int nMaxFreeTicket;
        public int nRemainTicket;
        public int nCDTime;
        public int nPassedCount;
        public int nTicketVarIdx;
        public int nBuyTicketVarIdx;
    }

    public partial class StoryChapterStatus
    {
        public SceneChapterBase? conf;
        public bool bOpen;
        public GameQuest? qstArchievement;
        public GameQuest? qstRewards;
        public ItemTransformRow? cost;
    }
}
