namespace Orvel;

public partial class UstateLogic_AttackChangeRatio : UstateLogic
{
}
