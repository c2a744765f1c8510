namespace Orvel;

public partial class UstateLogic_ReplaceEffect : UstateLogic
{
}
