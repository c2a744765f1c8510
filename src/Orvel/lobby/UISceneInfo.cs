/*
 * Declares the fields for showing a scene: pictures, titles, limits, costs, NPCs, rewards, stars
 * and ticket status. Many displayed texts are plain strings, each next to the format that belongs
 * to it, such as ltxtCostEnergy and sCostEnergyFormat.
 */
namespace Orvel;

public partial class UISceneInfo : Component
{
    public Image? imPveIcon;
    public RawImage? rimPveIcon;
    public Image? imPveTitle;
    public string ltxtTitle = "";
    public string ltxtTitle2 = "";
    public string ltxtTitleNum = "";
    public string ltxtTitleNumA = "";
    public string sTitleNumAFormat = "";
    public string ltxtTitleNumB = "";
    public string sTitleNumBFormat = "";
    public string ltxtDesc = "";
    public string ltxtLevelLimit = "";
    public Node? m_LockedObj;
    public UIList? uilstNPC;
    public UIItemButton? btnGold;
    public UIItemButton? btnExp;
    public UIItemButtonList? btnlstAwards;
    public bool bAutoProcItemButtonTag = true;
    public bool bAutoRemoveDuplicateItem = true;
    public string ltxtPassTimeLimit = "";
    public string sPassTimeFormat = "";
    public string ltxtCombatRecommand = "";
    public string sCombatRecommandFormat = "";
    public string ltxtCostEnergy = "";
    public string sCostEnergyFormat = "";
    public UIChildrenSwitcher? csTicketSt;
    public UIChildrenSwitcher? csCombatWarning;
    public UIChildrenSwitcher? csSceneMode;
    public Node? goEvent;
    public Node? nodeEvent;
    public string sEventTicketRefresh = "";
    public UIList? uilstStars;
    public UIList? uilstCondition;
    public int nMaxNPC = 5;
    public SceneUtils.SceneTicketStatus? TicketSt;
    public string mTextBeforeTranslation = "";
    /// <summary>
    /// Being static, this is one reference shared by all instances. It keeps its object reachable
    /// until it is replaced or set to null, so check that the object is still alive before using
    /// it.
    /// </summary>
    public static UISceneInfo? lastShown;
}
