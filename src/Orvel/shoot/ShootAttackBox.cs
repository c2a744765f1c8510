namespace Orvel;

public partial class ShootAttackBox : GameColliderBox
{
    public ShootAttackBoxMgr? mOwner;
    public ShootAttackBoxConf? mConf;
    public ShootObj? mShoot;
}
