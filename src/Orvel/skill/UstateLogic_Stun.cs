namespace Orvel;

public partial class UstateLogic_Stun : UstateLogic
{
}
