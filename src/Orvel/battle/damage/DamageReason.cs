namespace Orvel;

/// <summary>Why a character's HP changes: the reason of <see cref="PlayerObj.DealDamage"/>.</summary>
public static class DamageReason
{
    public const int Hit = 0;

    /// <summary>A ustate burns, heals or shares damage.</summary>
    public const int Ustate = 1;

    /// <summary>The victim throws a part of the damage back at the attacker.</summary>
    public const int Rebound = 4;

    /// <summary>The attacker gains a part of the damage as HP.</summary>
    public const int HPSteal = 5;
}
