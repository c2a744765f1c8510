namespace Orvel;

public partial class UstateLogic_NoHitFly : UstateLogic
{
}
