namespace Orvel;

public partial class UstateLogic_ActiveActSpeedChange : UstateLogic
{
}
