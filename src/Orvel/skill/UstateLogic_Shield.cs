namespace Orvel;

public partial class UstateLogic_Shield : UstateLogic
{
}
