namespace Orvel;

/// <summary>A projectile that leaves a weapon; place and direction are those of the weapon.</summary>
public struct WeaponActShootConf
{
    public float frame;
    public int shoot;
    public Vector3 vOffset;
    public Vector3 vDir;
    public FunctionParamSet? fps;
}
