namespace Orvel;

public partial class UstateLogic_RemoveBatiLowerBound : UstateLogic
{
}
