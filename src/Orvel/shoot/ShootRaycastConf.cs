namespace Orvel;

public partial class ShootRaycastConf
{
}
