namespace Orvel;

public partial class ShootForceFieldConf
{
}
