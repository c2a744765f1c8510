namespace Orvel;

public partial class PlayerAI_SelfPVE_AutoAttack : PlayerAI
{
}
