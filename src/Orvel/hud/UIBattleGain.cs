namespace Orvel;

public partial class UIBattleGain : Component
{
}
