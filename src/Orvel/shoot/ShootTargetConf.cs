namespace Orvel;

public partial class ShootTargetConf
{
}
