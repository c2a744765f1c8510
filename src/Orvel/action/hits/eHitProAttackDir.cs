namespace Orvel;

/// <summary>
/// Where a hit pushes: along the attack, away from the node of the attack box (not from the middle of the box), or away
/// from the attacker or projectile.
/// </summary>
public enum eHitProAttackDir
{
    normal,
    expand,
    expand_from_player,
}
