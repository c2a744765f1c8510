namespace Orvel;

public partial class UstateLogic_BeHitAddUs : UstateLogic
{
}
