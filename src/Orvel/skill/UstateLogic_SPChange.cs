namespace Orvel;

public partial class UstateLogic_SPChange : UstateLogic
{
}
