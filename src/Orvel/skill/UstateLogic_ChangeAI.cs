namespace Orvel;

public partial class UstateLogic_ChangeAI : UstateLogic
{
}
