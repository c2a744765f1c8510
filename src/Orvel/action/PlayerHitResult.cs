namespace Orvel;

public partial class PlayerHitResult
{
}
