namespace Orvel;

public partial class UstateLogic_HPChangeFromAttackOverTime : UstateLogic
{
}
