namespace Orvel;

/// <summary>
/// In what a victim takes the hit of an act and that of a projectile differently, on purpose. All hits go one way
/// through <see cref="BattleDamage"/>; what is not named here is the same for both.
/// </summary>
sealed record HitRules
{
    public static readonly HitRules Act = new()
    {
        MinSlipSquared = 0.01f,
        SetsPace = true,
        LiftsOff = true,
        HoldsAttacker = true,
    };

    public static readonly HitRules Shoot = new()
    {
        NamesAttackerFirst = true,
        StopsCarriers = true,
        TurnsArmoured = true,
        FixedSlipInArmour = true,
        ComputesLaunchAgain = true,
        VictimScalesSlip = true,
        SlipsUpAnybody = true,
    };

    /// <summary>
    /// While the damage is dealt, and perhaps breaks a shield, scripts already find this attacker as the victim's last
    /// one; else still the one before.
    /// </summary>
    public bool NamesAttackerFirst { get; init; }

    /// <summary>A victim that carries somebody reacts, and drops him; else it only loses HP.</summary>
    public bool StopsCarriers { get; init; }

    /// <summary>A victim whose armour holds only by the word of a script, as when it parries, still turns.</summary>
    public bool TurnsArmoured { get; init; }

    /// <summary>
    /// Under armour every hit slips its victim by <see cref="ClientSettings.fBatiShootSlip"/>; else by a share of its
    /// own slip, <see cref="ClientSettings.fBatiSlipRatio"/>.
    /// </summary>
    public bool FixedSlipInArmour { get; init; }

    /// <summary>The launch is computed with the reaction: a victim that carries somebody has none before.</summary>
    public bool ComputesLaunchAgain { get; init; }

    /// <summary><see cref="PlayerAttr.fHitBackXModifier"/> and the ustates that add to it count.</summary>
    public bool VictimScalesSlip { get; init; }

    /// <summary>An upward slip moves even those who cannot be pushed back.</summary>
    public bool SlipsUpAnybody { get; init; }

    /// <summary>The square of a speed in metres a second; slips up to it are left out.</summary>
    public float MinSlipSquared { get; init; }

    /// <summary>The hurt act runs at <see cref="PlayerHitProSub.fPassiveTimeScale"/>.</summary>
    public bool SetsPace { get; init; }

    /// <summary>A launched victim is raised a little at once, not only when it next moves.</summary>
    public bool LiftsOff { get; init; }

    /// <summary>The attacker can hold a frame of its clip during the hit lag.</summary>
    public bool HoldsAttacker { get; init; }
}
