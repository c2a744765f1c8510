namespace Orvel;

public partial class UstateLogic_Chaos : UstateLogic
{
}
