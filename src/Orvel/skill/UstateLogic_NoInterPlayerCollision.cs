namespace Orvel;

public partial class UstateLogic_NoInterPlayerCollision : UstateLogic
{
}
