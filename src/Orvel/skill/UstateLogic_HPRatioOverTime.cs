namespace Orvel;

public partial class UstateLogic_HPRatioOverTime : UstateLogic
{
}
