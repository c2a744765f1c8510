namespace Orvel;

public partial class BattleConditionChecker_KillCount : BattleConditionCheckerBase
{
}
