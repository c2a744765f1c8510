namespace Orvel;

public partial class UstateLogic_AttackChange : UstateLogic
{
}
