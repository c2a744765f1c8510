namespace Orvel;

public partial class UIBattleItem : Component
{
}
