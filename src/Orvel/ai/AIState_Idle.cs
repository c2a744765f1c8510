namespace Orvel;

public partial class AIState_Idle : AIStateBase
{
}
