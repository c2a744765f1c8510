namespace Orvel;

/// <summary>What the characters of a user have done in a fight: stars are given for it.</summary>
public sealed class BattleUserStatistics(BattleUser owner)
{
    const int UltraState = (int)ePlayerState.skill3;
    const int SummonState = 19;

    public readonly BattleUser mOwner = owner;

    /// <summary>Hits with damage, taken and landed.</summary>
    public int nSelfBeHitTimes;
    public int nSelfHitTimes;
    public float fTotalDamage;
    public int nHitFromBackCount;
    public int nHitWhenFlyCount;
    public int nHitWhenAttCount;
    public int nHitHighCount;
    public int nMaxCombo;
    public int nUltraCount;

    /// <summary>Counted by scripts.</summary>
    public int nCounterCount;
    public int nSummonTriggerAuroraCount;
    public int nSummonCount;

    public void Clear()
    {
        nSelfBeHitTimes = nSelfHitTimes = 0;
        fTotalDamage = 0;
        nHitFromBackCount = nHitWhenFlyCount = nHitWhenAttCount = nHitHighCount = nMaxCombo = nUltraCount = 0;
        nCounterCount = nSummonTriggerAuroraCount = nSummonCount = 0;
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
        if (hitres.eBeHitType == (int)eBattlePlayerBeHitType.normalhit)
            nMaxCombo = Math.Max(nMaxCombo, mOwner.mPlayerCombo.iCombo);
    }

    /// <summary>For the user of the victim.</summary>
    internal static void CountTaken(PlayerObj? victim, PlayerHitResult hitres)
    {
        if (Hurts(hitres) && victim?.mBattleUser is { } user)
            user.mStatistics.nSelfBeHitTimes++;
    }

    static bool Hurts(PlayerHitResult hitres) =>
        hitres.eBeHitType == (int)eBattlePlayerBeHitType.normalhit && hitres.fDamage > 0;

    static bool Has(PlayerHitResult hitres, eHitResultSpecFlag flag) => GameUtils.TestBit(hitres.nSpecFlag, (int)flag);

    public void OnPlayerStateChange(int old, int nNew)
    {
        if (old == nNew)
            return;

        if (nNew == UltraState)
            nUltraCount++;
        else if (nNew == SummonState)
            nSummonCount++;
    }
}
