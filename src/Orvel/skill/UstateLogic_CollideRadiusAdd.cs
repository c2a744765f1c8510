namespace Orvel;

public partial class UstateLogic_CollideRadiusAdd : UstateLogic
{
}
