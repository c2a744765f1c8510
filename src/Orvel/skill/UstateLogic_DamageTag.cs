namespace Orvel;

public partial class UstateLogic_DamageTag : UstateLogic
{
}
