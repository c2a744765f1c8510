namespace Orvel;

/// <summary>The element of a hit's damage, and its strength.</summary>
public sealed class PlayerHitDamage
{
    public int nTag;

    /// <summary>Factor on the attacker's damage. Without an attacker, this is the damage itself.</summary>
    public float fAttackDamage;
}
