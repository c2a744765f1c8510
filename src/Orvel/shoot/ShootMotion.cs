namespace Orvel;

public partial class ShootMotion
{
}
