namespace Orvel;

public partial class UstateLogic_TargetIgnored : UstateLogic
{
}
