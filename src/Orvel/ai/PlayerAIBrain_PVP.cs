namespace Orvel;

public partial class PlayerAIBrain_PVP : PlayerAI
{
}
