namespace Orvel;

public partial class BattleConditionCheckerList
{
}
