namespace Orvel;

/// <summary>One kind of projectile: a small state machine that all projectiles of the kind share.</summary>
public sealed class ShootConf
{
    public int idx;

    /// <summary>A name by which scripts can find the projectile.</summary>
    public string sTag = "";

    /// <summary>The states. A projectile begins in the first one.</summary>
    public ShootStateConf[] arShootState = [];
    public ShootActionClust? Action_HitCountExceed;
}
