namespace Orvel;

public partial class UstateLogic_LockInputMove : UstateLogic
{
}
