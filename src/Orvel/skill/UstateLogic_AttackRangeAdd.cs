namespace Orvel;

public partial class UstateLogic_AttackRangeAdd : UstateLogic
{
}
