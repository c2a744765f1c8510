namespace Orvel;

public partial class ShootAttackBoxConf
{
}
