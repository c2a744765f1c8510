namespace Orvel;

public partial class UstateLogic_HPClamp : UstateLogic
{
}
