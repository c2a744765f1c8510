namespace Orvel;

public partial class UstateLogic_HPRClamp : UstateLogic
{
}
