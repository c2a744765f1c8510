/*
 * Holds the cost list, progress text and event receivers of an upgrade, with configurations for an
 * upgrade or an item transform.
 */
namespace Orvel;

public partial class UIUpgradeCost : Component
{
    public UIList? uilstCost;
    public UIChildrenSwitcher? csEnough;
    public UITextLocalize? ltxtVarProg;
    public string sVarProgFormat = "";
    public bool bAutoUpdate;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sUpdateEvent = "";
    public Config.UpgradeBase? mUpConf;
    public Config.UpgradeBase? mUpConf_MaxRef;
    public Config.ItemTransform? mTransConf;
    public string mTextBeforeTranslation = "";
}
