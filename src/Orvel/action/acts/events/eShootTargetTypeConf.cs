namespace Orvel;

/// <summary>What a projectile of an act is aimed at.</summary>
public enum eShootTargetTypeConf
{
    none,
    target_select,
    last_hit,
    owner,
}
