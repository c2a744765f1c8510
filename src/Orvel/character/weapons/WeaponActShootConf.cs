namespace Orvel;

/// <summary>A projectile that leaves a weapon. Offset and direction are in the weapon's own space.</summary>
public struct WeaponActShootConf
{
    public float frame;
    public int shoot;
    public Vector3 vOffset;
    public Vector3 vDir;
    public FunctionParamSet? fps;
}
