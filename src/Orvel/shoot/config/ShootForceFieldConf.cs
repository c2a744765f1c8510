namespace Orvel;

/// <summary>A force field that goes with a projectile.</summary>
public sealed class ShootForceFieldConf
{
    public float fStartFrame;
    public float fEndFrame;
    public ForceFieldConf ffconf;
}
