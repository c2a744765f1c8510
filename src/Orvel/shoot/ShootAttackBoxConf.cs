namespace Orvel;

public partial class ShootAttackBoxConf
{
    public AttackBoxConf mBox = new();
}
