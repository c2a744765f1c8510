namespace Orvel;

/// <summary>The three moments of a hit at which the triggers of attacker and victim fire.</summary>
public static class HitStage
{
    /// <summary>The hit is admitted, and nothing is computed yet.</summary>
    public const int BeforeCalc = 1;

    /// <summary>The damage is computed and may still be changed.</summary>
    public const int BeforeDamage = 2;

    public const int AfterDamage = 3;
}
