namespace Orvel;

/// <summary>Lets the owner steer a projectile.</summary>
public sealed class ShootFreeMoveConf
{
    /// <summary>
    /// The skill slot whose button steers the projectile by being dragged; 0 for the direction in which the owner
    /// walks.
    /// </summary>
    public int nInputIndex;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>The speed along x, in metres a second.</summary>
    public float fX;

    /// <summary>The speed along z, in metres a second.</summary>
    public float fZ;
}
