namespace Orvel;

/// <summary>Lets the owner steer a projectile.</summary>
public sealed class ShootFreeMoveConf
{
    /// <summary>The skill button that is dragged; 0 for the way that the owner walks.</summary>
    public int nInputIndex;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>The speed along x, in metres a second.</summary>
    public float fX;

    /// <summary>The speed along z, in metres a second.</summary>
    public float fZ;
}
