namespace Orvel;

/// <summary>
/// What a hit does: damage, how the victim takes it in each situation, what is seen and heard, and what it sets off.
/// </summary>
public sealed class PlayerHitPro
{
    public int nID;
    public int nTag;
    public PlayerHitDamage mDamage = new();
    public PlayerHitProTarget mTarget = new();
    public PlayerHitProEffect mEffect = new();

    /// <summary>Ustates for the victim.</summary>
    public PlayerHitUstateConf[] arUstateHit = [];

    /// <summary>Ustates for the victim, from the row of the attacker's skill.</summary>
    public PlayerSkHitUstateConf[] arUstateSkHit = [];

    /// <summary>Ustates for the attacker.</summary>
    public PlayerHitUstateConf[] arUstateSelf = [];
    public HitProCallScript[] arCallScript = [];
    public HitProCallTrigger[] arCallTrigger = [];

    /// <summary>The highest level of super armour that the hit breaks. Ustates of the attacker can add to it.</summary>
    public float fAntiBatiLevel;

    /// <summary>In act frames.</summary>
    public float fHurtFreeze;

    /// <summary>Above 0, <see cref="PlayerHitResult.bCanDefendCounter"/> is false.</summary>
    public int nDefendCounterType;
    public bool bIgnoreMPAdd;
    public bool bDieImmediate;
    public bool bIgnoreComboAdd;
    public bool bIgnoreHitSpecFlag;
    public bool bIgnoreHitTrigger;
    public bool bForceResetVelocity;
    public long nDamageTagMask;
    public PlayerHitProSub mHitProDefault = new();
    public PlayerHitProSub? mHitProForFly;
    public PlayerHitProSub? mHitProForFlyLow;
    public PlayerHitProSub? mHitProForLie;
}
