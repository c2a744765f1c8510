namespace Orvel;

public partial class UIRankBtn : UIListItem
{
    public RankItem? mRankItem;
    public UIUserBtn? btnUser;
    public UIChildrenSwitcher? csRank;
    public UITextLocalize? ltxtRankNum;
    public string sRankNumFormat = "";
    public UITextLocalize? ltxtScore;
    public string sRankScoreFormat = "";
    public UITextLocalize? ltxtScore2;
    public string sRankScoreFormat2 = "";
    public UIChildrenSwitcher? csOP;
    public UIItemButtonList? lstRewBtn;
    public UITextLocalize? ltxtGrade;
    public UILuaNode? nodeBtn;
    public string mTextBeforeTranslation = "";
}
