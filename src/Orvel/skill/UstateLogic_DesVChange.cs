namespace Orvel;

public partial class UstateLogic_DesVChange : UstateLogic
{
}
