namespace Orvel;

public partial class UstateLogic_UstateSpeedChange : UstateLogic
{
}
