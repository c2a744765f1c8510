namespace Orvel;

public partial class UstateLogic_ConditionalAddDamage : UstateLogic
{
}
