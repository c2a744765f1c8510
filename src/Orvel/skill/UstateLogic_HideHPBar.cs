namespace Orvel;

public partial class UstateLogic_HideHPBar : UstateLogic
{
}
