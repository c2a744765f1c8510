/*
 * Holds an attribute with its name, description and level texts, and the prefix, suffix and format
 * strings that go with them.
 */
namespace Orvel;

public partial class UIItemTriggerAttr : Component
{
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtDesc;
    public UITextLocalize? ltxtLvl;
    public UIChildrenSwitcher? csHave;
    public string sDescPrefix = "";
    public string sDescSurfix = "";
    public string sLvlFormat = "";
    public GameAttr? mAttr;
    public string mTextBeforeTranslation = "";
}
