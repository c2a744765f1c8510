namespace Orvel;

public partial class UstateLogic_ReplaceShoot : UstateLogic
{
}
