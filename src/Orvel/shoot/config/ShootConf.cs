namespace Orvel;

/// <summary>A projectile as data: a small state machine, shared by all that are made from it.</summary>
public sealed class ShootConf
{
    public int idx;

    /// <summary>A name by which scripts can find the projectile.</summary>
    public string sTag = "";

    /// <summary>A projectile begins in the first of them.</summary>
    public ShootStateConf[] arShootState = [];
    public ShootActionClust? Action_HitCountExceed;
}
