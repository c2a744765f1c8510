namespace Orvel;

public partial class UstateLogic_LockSP : UstateLogic
{
}
