namespace Orvel;

public partial class AIState_AttackBase : AIStateBase
{
}
