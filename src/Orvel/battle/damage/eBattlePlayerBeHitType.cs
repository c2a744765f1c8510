namespace Orvel;

/// <summary>
/// How a victim takes a hit: not at all (<see cref="none"/>), with a hurt act (<see cref="normalhit"/>), in super
/// armour (<see cref="bati"/>), being invincible (<see cref="invincipal"/>), or while carrying another character
/// (<see cref="grabed"/>).
/// </summary>
public enum eBattlePlayerBeHitType
{
    none,
    normalhit,
    bati,
    invincipal,
    grabed,
}
