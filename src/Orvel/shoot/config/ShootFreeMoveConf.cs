namespace Orvel;

/// <summary>Lets the owner steer a projectile.</summary>
public sealed class ShootFreeMoveConf
{
    /// <summary>The skill button that is dragged; 0 for the way that the owner walks.</summary>
    public int nInputIndex;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Metres a second.</summary>
    public float fX;
    public float fZ;
}
