namespace Orvel;

public partial class UstateLogic_HPChange : UstateLogic
{
}
