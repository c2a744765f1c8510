namespace Orvel;

public partial class UstateLogic_UResist : UstateLogic
{
}
