namespace Orvel;

public partial class UstateLogic_BatiLowerBound : UstateLogic
{
}
