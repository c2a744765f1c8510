namespace Orvel;

public partial class UstateLogic_Null : UstateLogic
{
}
