namespace Orvel;

public partial class UstateLogic_Bati : UstateLogic
{
}
