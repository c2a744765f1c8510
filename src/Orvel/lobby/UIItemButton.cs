/*
 * Holds what an item button shows and how it reacts: the item, its texts with their formats, rank
 * picture, stars and attribute controls, the modes for numbers and automatic viewing, and the
 * event names for click and press.
 */
namespace Orvel;

public partial class UIItemButton : Component
{
    public Item? mItem;
    public UITextLocalize? ltxtNameNum;
    public UITextLocalize? ltxtNameNum2;
    public UITextLocalize? ltxtDesc;
    public UIFramedImage? picRank;
    public UIList? lstStarBG;
    public string sTxtFormat = "";
    public string sTxtFormat2 = "";
    public string sNumberPrefix = "";
    public UIUtils.eUINumberType eNumType;
    public string m_textureIconPrefix = "";
    public UIEffectObjSpawn? eff;
    public UIWidgetRepositioner? repositioner;
    public UITextLocalize? ltxtRoleClsLimit;
    public string sRoleClsLimitFormat = "";
    public List<UIButtonAttrCtrl> lstAttrCtrl = [];
    public UIChildrenSwitcher? lockStateCs;
    public bool bPressed;
    public bool bTextColorByRank;
    public eShowNumMode mShowNumMode;
    public eAutoViewType mAutoViewMode;
    public string sAutoViewParam = "";
    public eIsNeedClickUpdateItemNode mNodeMode;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";
    public string sPressEvent = "";
    public EaseOutInt? snCurDispNum;
    /// <summary>
    /// Static, so one reference is shared by all item buttons; code that reads it must allow for
    /// null, its value until something sets it.
    /// </summary>
    public static UIItemButton? lastClicked;
    public string mTextBeforeTranslation = "";
}
