namespace Orvel;

public partial class UstateLogic_Grab : UstateLogic
{
}
