namespace Orvel;

public partial class UstateLogic_UResistStr : UstateLogic
{
}
