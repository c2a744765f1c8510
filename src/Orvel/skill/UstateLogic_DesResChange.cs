namespace Orvel;

public partial class UstateLogic_DesResChange : UstateLogic
{
}
