namespace Orvel;

/// <summary>The deliberate differences between how a victim takes the hit of an act and that of a projectile.</summary>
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
    /// The attacker becomes the victim's last attacker before the damage is dealt, not after it. Scripts that run in
    /// between, for instance when a shield breaks, then find this attacker already.
    /// </summary>
    public bool NamesAttackerFirst { get; init; }

    /// <summary>
    /// A victim that carries another character reacts to the hit, and drops that character. Without this rule, it does
    /// not react.
    /// </summary>
    public bool StopsCarriers { get; init; }

    /// <summary>
    /// A victim whose armour holds only because a script says so, as when it parries, still turns to the attack.
    /// </summary>
    public bool TurnsArmoured { get; init; }

    /// <summary>
    /// Under super armour, a hit pushes its victim with the speed <see cref="ClientSettings.fBatiShootSlip"/>. Without
    /// this rule, it pushes with the fraction <see cref="ClientSettings.fBatiSlipRatio"/> of its own slip.
    /// </summary>
    public bool FixedSlipInArmour { get; init; }

    /// <summary>
    /// Computes the launch speed again when the hurt act starts. Until then, it is 0 for a victim that carries another
    /// character.
    /// </summary>
    public bool ComputesLaunchAgain { get; init; }

    /// <summary>
    /// The slip is scaled by <see cref="PlayerAttr.fHitBackXModifier"/> and the ustates that add to it.
    /// </summary>
    public bool VictimScalesSlip { get; init; }

    /// <summary>An upward slip moves even those who cannot be pushed back.</summary>
    public bool SlipsUpAnybody { get; init; }

    /// <summary>The square of a speed in metres a second. Slips that are no faster are skipped.</summary>
    public float MinSlipSquared { get; init; }

    /// <summary>The hurt act runs at <see cref="PlayerHitProSub.fPassiveTimeScale"/>.</summary>
    public bool SetsPace { get; init; }

    /// <summary>A launched victim is raised a little at once, not only when it next moves.</summary>
    public bool LiftsOff { get; init; }

    /// <summary>The attacker can hold a frame of its clip during the hit lag.</summary>
    public bool HoldsAttacker { get; init; }
}
