namespace Orvel;

/// <summary>An effect at a weapon.</summary>
public struct WeaponActEffectConf
{
    public float frame;
    public string eff;
    public string sBindBone;
}
