namespace Orvel;

public partial class ShootMgr
{
    public Battle? mBattle;
    public List<ShootObj> lstShoot = [];
}
