namespace Orvel;

public partial class UIBattleSceneProg : Component
{
    public UITextLocalize? txtDesc;
}
