namespace Orvel;

public partial class UstateLogic_DamRebound : UstateLogic
{
}
