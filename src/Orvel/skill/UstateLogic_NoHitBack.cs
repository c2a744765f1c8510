namespace Orvel;

public partial class UstateLogic_NoHitBack : UstateLogic
{
}
