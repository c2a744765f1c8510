namespace Orvel;

public partial class UstateLogic_HideBody : UstateLogic
{
}
