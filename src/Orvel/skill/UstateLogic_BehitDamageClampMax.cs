namespace Orvel;

public partial class UstateLogic_BehitDamageClampMax : UstateLogic
{
}
