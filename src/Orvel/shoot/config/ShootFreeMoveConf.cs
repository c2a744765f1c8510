namespace Orvel;

/// <summary>Lets the owner steer a projectile.</summary>
public sealed class ShootFreeMoveConf
{
    /// <summary>
    /// The skill slot whose button the player drags to steer the projectile. With 0, the owner's walking direction
    /// steers it.
    /// </summary>
    public int nInputIndex;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>The speed along x, in metres a second.</summary>
    public float fX;

    /// <summary>The speed along z, in metres a second.</summary>
    public float fZ;
}
