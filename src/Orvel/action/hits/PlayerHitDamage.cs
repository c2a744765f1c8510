namespace Orvel;

/// <summary>The base damage of a hit, and its element.</summary>
public sealed class PlayerHitDamage
{
    public int nTag;
    public float fAttackDamage;
}
