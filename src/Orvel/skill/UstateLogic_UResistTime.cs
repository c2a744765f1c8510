namespace Orvel;

public partial class UstateLogic_UResistTime : UstateLogic
{
}
