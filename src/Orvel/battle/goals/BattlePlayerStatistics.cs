/*
 * Sums fDamage plus fDamageExtra over the hits passed in, until Clear resets it. OnHitOther adds
 * hits dealt to a single total, while OnBehit sorts hits taken into one slot per element, from
 * which the getters read.
 */
namespace Orvel;

/// <summary>The damage that a character has dealt and taken.</summary>
public sealed class BattlePlayerStatistics(PlayerObj owner)
{
    public readonly PlayerObj mOwner = owner;
    public float fTotalDamage;

    /// <summary>The damage taken, by element.</summary>
    public readonly float[] arTotalBehitDamage = new float[5];

    public void Clear()
    {
        fTotalDamage = 0;
        Array.Clear(arTotalBehitDamage);
    }

    public void OnHitOther(PlayerObj? plAtt, PlayerObj? plTarg, PlayerHitResult hitres) =>
        fTotalDamage += hitres.fDamage + hitres.fDamageExtra;

    public void OnBehit(PlayerHitResult hitres)
    {
        // A hit whose element is outside 0 to 4 isn't recorded, so GetBehitTotalDamage lacks it
        // too.
        if ((uint)hitres.nDamageElememt < (uint)arTotalBehitDamage.Length)
            arTotalBehitDamage[hitres.nDamageElememt] += hitres.fDamage + hitres.fDamageExtra;
    }

    public float GetBehitDamage(int elem) =>
        (uint)elem < (uint)arTotalBehitDamage.Length ? arTotalBehitDamage[elem] : 0;

    public float GetBehitTotalDamage()
    {
        float sum = 0;
        foreach (float damage in arTotalBehitDamage)
            sum += damage;
        return sum;
    }
}
