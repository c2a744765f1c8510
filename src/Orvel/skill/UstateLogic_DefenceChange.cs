namespace Orvel;

public partial class UstateLogic_DefenceChange : UstateLogic
{
}
