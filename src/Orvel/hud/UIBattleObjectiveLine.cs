namespace Orvel;

public partial class UIBattleObjectiveLine : Component
{
    public UITextLocalize? ltxtObj;
    public UIChildrenSwitcher? csSucc;
    public string sTextColor = "";
}
