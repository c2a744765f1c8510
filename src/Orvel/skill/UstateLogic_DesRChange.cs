namespace Orvel;

public partial class UstateLogic_DesRChange : UstateLogic
{
}
