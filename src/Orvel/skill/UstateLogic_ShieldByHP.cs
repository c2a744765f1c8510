namespace Orvel;

public partial class UstateLogic_ShieldByHP : UstateLogic
{
}
