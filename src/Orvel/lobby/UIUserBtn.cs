namespace Orvel;

public partial class UIUserBtn : Component
{
    public UITextLocalize? ltxtName;
    public UIItemButton? btnUserHead;
    public string sPicRoleFormat = "";
    public UITextLocalize? ltxtLvl;
    public UITextLocalize? ltxtCombat;
    public string sRoleTexPrefix = "";
    public string sLvlFormat = "";
    public UIChildrenSwitcher? csOnline;
    public UIChildrenSwitcher? csHave;
    public UITextLocalize? ltxtOfflineTime;
    public GameUser? mUser;
    public UILuaNode? nodeEvent;
    public string sClickEvent = "";
    public string mTextBeforeTranslation = "";
}
