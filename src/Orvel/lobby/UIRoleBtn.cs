/*
 * Declares the fields of a hero card: name, level, combat, rank pictures, stars and the role
 * shown. The type's static ShowSprite also serves UIUserBtn for its class picture. Note that
 * sEvent is a Node here, not an event name.
 */
namespace Orvel;

public partial class UIRoleBtn : Component
{
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtUserName;
    public string sPicRoleFormat = "";
    public string sRoleTexPrefix = "";
    public string sRoleTex2Prefix = "";
    public string sRoleTex3Prefix = "";
    public UITextLocalize? ltxtLvl;
    public string sLvlFormat = "";
    public UITextLocalize? ltxtCombat;
    public string sCombatFormat = "";
    public UIFramedImage? picRank;
    public UIFramedImage? picRank2;
    public UIList? uilstStar;
    public bool bAutoHidelstStar = true;
    public UIChildrenSwitcher? csStar;
    public UIChildrenSwitcher? csHave;
    public Node? goEvent;
    public Node? nodeEvent;
    public Node? sEvent;
    public int nRoleField;
    public GameRole? mRole;
    public int nClass;
}
