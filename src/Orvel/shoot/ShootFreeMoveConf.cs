namespace Orvel;

public partial class ShootFreeMoveConf
{
}
