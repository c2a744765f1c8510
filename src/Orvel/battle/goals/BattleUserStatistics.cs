namespace Orvel;

/// <summary>What the characters of a user have done in a battle. Many conditions for stars use these numbers.</summary>
public sealed class BattleUserStatistics(BattleUser owner)
{
    const int SummonState = 19;

    public readonly BattleUser mOwner = owner;

    /// <summary>
    /// How often attackers have hit the user's characters. Only hits of the type
    /// <see cref="eBattlePlayerBeHitType.normalhit"/> that do damage are counted.
    /// </summary>
    public int nSelfBeHitTimes;

    /// <summary>How often the user's characters have hit others; counted like <see cref="nSelfBeHitTimes"/>.</summary>
    public int nSelfHitTimes;
    public float fTotalDamage;
    public int nHitFromBackCount;
    public int nHitWhenFlyCount;
    public int nHitWhenAttCount;
    public int nHitHighCount;
    public int nMaxCombo;

    /// <summary>Casts of the slot "ultra". The further skills of its chain do not count.</summary>
    public int nUltraCount;

    /// <summary>Counter-attacks. Only scripts can count them.</summary>
    public int nCounterCount;

    /// <summary>Assists with an aura. Only scripts can count them.</summary>
    public int nSummonTriggerAuroraCount;
    public int nSummonCount;

    public void Clear()
    {
        nSelfBeHitTimes = 0;
        nSelfHitTimes = 0;
        fTotalDamage = 0;
        nHitFromBackCount = 0;
        nHitWhenFlyCount = 0;
        nHitWhenAttCount = 0;
        nHitHighCount = 0;
        nMaxCombo = 0;
        nUltraCount = 0;
        nCounterCount = 0;
        nSummonTriggerAuroraCount = 0;
        nSummonCount = 0;
    }

    public void OnHitOther(PlayerObj? plAtt, PlayerObj? plTarg, PlayerHitResult hitres)
    {
        if (Hurts(hitres))
            nSelfHitTimes++;
        CountTaken(plTarg, hitres);
        fTotalDamage += hitres.fDamage + hitres.fDamageExtra;
        if (Has(hitres, eHitResultSpecFlag.HitFromBack))
            nHitFromBackCount++;
        if (Has(hitres, eHitResultSpecFlag.HitWhenFly))
            nHitWhenFlyCount++;
        if (Has(hitres, eHitResultSpecFlag.HitWhenAtt))
            nHitWhenAttCount++;
        if (Has(hitres, eHitResultSpecFlag.HitHigh))
            nHitHighCount++;
        if (hitres.BeHitType == eBattlePlayerBeHitType.normalhit)
            nMaxCombo = Math.Max(nMaxCombo, mOwner.mPlayerCombo.iCombo);
    }

    /// <summary>Counts the hit for the user of the victim, if it has one.</summary>
    internal static void CountTaken(PlayerObj? victim, PlayerHitResult hitres)
    {
        if (Hurts(hitres) && victim?.mBattleUser is { } user)
            user.mStatistics.nSelfBeHitTimes++;
    }

    static bool Hurts(PlayerHitResult hitres) =>
        hitres.BeHitType == eBattlePlayerBeHitType.normalhit && hitres.fDamage > 0;

    static bool Has(PlayerHitResult hitres, eHitResultSpecFlag flag) => GameUtils.TestBit(hitres.nSpecFlag, (int)flag);

    public void OnPlayerStateChange(int old, int nNew)
    {
        if (old != nNew && nNew == SummonState)
            nSummonCount++;
    }
}
