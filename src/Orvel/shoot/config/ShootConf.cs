namespace Orvel;

/// <summary>A projectile as data: a small state machine, shared by all that are made from it.</summary>
public sealed class ShootConf
{
    public int idx;

    /// <summary>For scripts that look for it.</summary>
    public string sTag = "";

    /// <summary>It begins in the first one.</summary>
    public ShootStateConf[] arShootState = [];
    public ShootActionClust? Action_HitCountExceed;
}
