namespace Orvel;

public partial class PlayerActCamShake
{
}
