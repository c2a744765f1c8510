namespace Orvel;

/// <summary>
/// How a victim takes a hit: not at all, as usual, without a reaction, as somebody invincible, or busy with a grab.
/// </summary>
public enum eBattlePlayerBeHitType
{
    none,
    normalhit,
    bati,
    invincipal,
    grabed,
}
