namespace Orvel;

public partial class UstateLogic_UAddEnd : UstateLogic
{
}
