namespace Orvel;

public partial class UstateLogic_SPAddOverTime : UstateLogic
{
}
