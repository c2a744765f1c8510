namespace Orvel;

public partial class UIBattleSceneNetwork : Component
{
    public UITextLocalize? ltxtStatus;
}
