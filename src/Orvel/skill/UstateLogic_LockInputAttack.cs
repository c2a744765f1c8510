namespace Orvel;

public partial class UstateLogic_LockInputAttack : UstateLogic
{
}
