/*
 * Declares the fields of a quest button: icon, state, progress, rewards, countdown and the quest
 * itself. The prefix ltxt does not tell the type here: ltxtName is a switcher, ltxtReq a string.
 */
namespace Orvel;

public partial class UIQuestBtn
{
    public Image? imIcon;
    public UIChildrenSwitcher? ltxtName;
    public UIChildrenSwitcher? csState;
    public string ltxtReq = "";
    public string ltxtCurStageDesc = "";
    public string ltxtProgress = "";
    public Slider? progQuest;
    public Image? imProgQuest;
    public string ltxtReqLvl = "";
    public UIItemButtonList? lstRew;
    public UICountDown? cdTime;
    public UIWidgetRepositioner? repos;
    public UILuaNode? goEvent;
    public UILuaNode? nodeEvent;
    public GameQuest? mQuest;
    public bool mTextBeforeTranslation;
    public bool bAutoRefresh;
}
