namespace Orvel;

public partial class UstateLogic_Rotate : UstateLogic
{
}
