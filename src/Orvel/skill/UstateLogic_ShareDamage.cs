namespace Orvel;

public partial class UstateLogic_ShareDamage : UstateLogic
{
}
