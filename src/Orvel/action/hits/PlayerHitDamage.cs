namespace Orvel;

/// <summary>
/// The damage of a hit, as a factor on the attacker's attack less the victim's defence, and its element.
/// </summary>
public sealed class PlayerHitDamage
{
    public int nTag;
    public float fAttackDamage;
}
