namespace Orvel;

public partial class AIState_Move : AIStateBase
{
}
