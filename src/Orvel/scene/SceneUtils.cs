namespace Orvel;

public partial class SceneUtils
{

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
