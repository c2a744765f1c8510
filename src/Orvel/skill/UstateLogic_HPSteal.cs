namespace Orvel;

public partial class UstateLogic_HPSteal : UstateLogic
{
}
