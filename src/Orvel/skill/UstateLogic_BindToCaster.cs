namespace Orvel;

public partial class UstateLogic_BindToCaster : UstateLogic
{
}
