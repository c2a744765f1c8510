namespace Orvel;

public partial class ShootAttackBoxMgr : Component
{
    public ShootObj? mShootObj;
    public ShootAttackBox[] arAttBox = [];
    public ShootAttackBoxConf[] arConfCache = [];
}
