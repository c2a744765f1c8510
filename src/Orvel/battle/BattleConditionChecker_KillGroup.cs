namespace Orvel;

public partial class BattleConditionChecker_KillGroup : BattleConditionCheckerBase
{
}
