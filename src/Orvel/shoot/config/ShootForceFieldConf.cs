namespace Orvel;

/// <summary>A force field that moves with a projectile, and the frames in which it pushes.</summary>
public sealed class ShootForceFieldConf
{
    public float fStartFrame;
    public float fEndFrame;
    public ForceFieldConf ffconf;
}
