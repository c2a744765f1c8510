namespace Orvel;

/// <summary>
/// What a projectile of an act is aimed at. <see cref="last_hit"/> stands for the first selected target.
/// </summary>
public enum eShootTargetTypeConf
{
    none,
    target_select,
    last_hit,
    owner,
}
