namespace Orvel;

/// <summary>Makes a projectile react to the ground.</summary>
public sealed class ShootRaycastConf
{
    public float fStartFrame;
    public float fEndFrame;
    public RaycastConf mRaycastConf;
    public bool bSnapToHit;
    public required ShootActionClust ActionClust;
}
