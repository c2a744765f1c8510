namespace Orvel;

public partial class UstateLogic_WaitCombo : UstateLogic
{
}
