namespace Orvel;

public partial class UstateLogic_HPOverTime : UstateLogic
{
}
