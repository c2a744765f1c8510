namespace Orvel;

public partial class PlayerAI_Extern : PlayerAI
{
}
