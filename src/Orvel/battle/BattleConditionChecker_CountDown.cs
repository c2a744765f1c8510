namespace Orvel;

public partial class BattleConditionChecker_CountDown : BattleConditionCheckerBase
{
}
