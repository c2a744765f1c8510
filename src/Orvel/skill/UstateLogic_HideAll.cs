namespace Orvel;

public partial class UstateLogic_HideAll : UstateLogic
{
}
