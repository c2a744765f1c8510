/*
 * Holds the item button, labels and level format of a skill button, with a switcher csHave.
 */
namespace Orvel;

public partial class UISkillBtn : Component
{
    public UIItemButton? btnItem;
    public UITextLocalize? ltxtSkillName;
    public UITextLocalize? ltxtSkillDesc;
    public UITextLocalize? ltxtSkillDescShort;
    public UITextLocalize? ltxtSkillTypeName;
    public UITextLocalize? ltxtSkillLvl;
    public string sSkillLvlFormat = "";
    public UIChildrenSwitcher? csHave;
    public string mTextBeforeTranslation = "";
}
