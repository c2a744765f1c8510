namespace Orvel;

public partial class PlayerStateActMotion
{
}
