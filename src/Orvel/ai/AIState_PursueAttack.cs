namespace Orvel;

public partial class AIState_PursueAttack : AIState_Move
{
}
