namespace Orvel;

public partial class UstateLogic_PassiveActSpeedChange : UstateLogic
{
}
