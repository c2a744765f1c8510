/*
 * Tallies the hits, damage, ultras and summons of one user in plain public counters. OnHitOther
 * and OnPlayerStateChange raise them during the fight, and BattleUser calls Clear when the battle
 * starts. A hit taken is booked with the victim's own user, so one call can change two objects.
 */
namespace Orvel;

/// <summary>What the characters of a user have done in a fight: stars are given for it.</summary>
public sealed class BattleUserStatistics(BattleUser owner)
{
    const int UltraState = (int)ePlayerState.skill3, SummonState = 19;

    public readonly BattleUser mOwner = owner;
    /// <summary>Hits with damage, taken and landed.</summary>
    public int nSelfBeHitTimes, nSelfHitTimes;
    public float fTotalDamage;
    public int nHitFromBackCount, nHitWhenFlyCount, nHitWhenAttCount, nHitHighCount, nMaxCombo, nUltraCount;
    /// <summary>Counted by scripts.</summary>
    public int nCounterCount, nSummonTriggerAuroraCount;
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
        bool normal = hitres.eBeHitType == (int)eBattlePlayerBeHitType.normalhit;
        if (normal && hitres.fDamage > 0)
        {
            nSelfHitTimes++;
            if (plTarg?.mBattleUser is { } victim) victim.mStatistics.nSelfBeHitTimes++;
        }
        // Counts for other hit types too: 100 damage plus 20 extra on an armoured victim adds 120
        // here but no landed hit.
        fTotalDamage += hitres.fDamage + hitres.fDamageExtra;
        if (Has(hitres, eHitResultSpecFlag.HitFromBack)) nHitFromBackCount++;
        if (Has(hitres, eHitResultSpecFlag.HitWhenFly)) nHitWhenFlyCount++;
        if (Has(hitres, eHitResultSpecFlag.HitWhenAtt)) nHitWhenAttCount++;
        if (Has(hitres, eHitResultSpecFlag.HitHigh)) nHitHighCount++;
        // Reads the combo as it stands now, so this hit is in the maximum only if the combo was
        // raised beforehand.
        if (normal) nMaxCombo = Math.Max(nMaxCombo, mOwner.mPlayerCombo.iCombo);
    }

    static bool Has(PlayerHitResult hitres, eHitResultSpecFlag flag) => GameUtils.TestBit(hitres.nSpecFlag, (int)flag);

    public void OnPlayerStateChange(int old, int nNew)
    {
        // Going from skill3 to skill3 is not another ultra.
        if (old == nNew) return;
        if (nNew == UltraState) nUltraCount++;
        else if (nNew == SummonState) nSummonCount++;
    }
}
