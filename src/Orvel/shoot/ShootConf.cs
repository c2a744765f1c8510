/*
 * Describes a projectile by id, tag and states; Action_HitCountExceed may be null.
 */
namespace Orvel;

public partial class ShootConf
{
    public int idx;
    public string sTag = "";
    public ShootStateConf[] arShootState = [];
    public ShootActionClust? Action_HitCountExceed;
}
