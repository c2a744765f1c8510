namespace Orvel;

/// <summary>What all unit states of a character add up to.</summary>
public sealed partial class PlayerUstateAttr
{
    public float fMaxHP;
    public int nMaxMP;
    public float fAttack;
    public float fAttackRatio;
    public float fDefence;
    public float fDefenceRatio;
    public float fCriRAdd;
    public float fCriRResAdd;
    public float fCriVAdd;
    public float fCriVResAdd;
    public float fDesRAdd;
    public float fDesResAdd;
    public float fDesVAdd;
    public float fDamRatioAdd;
    public float fDamSelfRatioAdd;
    public float fPassiveActTimeRatio;
    public float fActiveActTimeRatio;
    public float fUstateTimeRatio;
    public float fMoveSpeedAdd;
    public float fMoveSpeedRatio;
    public float fDamRebound;
    public float fHPSteal;
    public float fFuryGainRateMul;
    public float fFuryAddPerSec;
    public float fAntiBatiAdd;
    public float fAntiBatiLowerBound;
    public float fBatiAdd;
    public float fBatiLowerBound;
    public float fHurtFreezeDel;
    public float fHurtFreezeRAdd;
    public float fHitBackXRatioAdd;
    public float fHPClampMin;
    public float fHPClampMax;
    public float fShield;
    public float fShieldMax;
    public bool bInvincipal;
    public bool bStun;
    public bool bLockInputAttack;
    public bool bLockInputMove;
    public bool bNoHitBack;
    public bool bNoHitFly;
    public bool bHideBody;
    public bool bHideWeapon;
    public bool bHideAll;
    public bool bNoBounds;
    public bool bLockSP;
    public bool bInputChaos;
    public bool bTargetIgnored;
    public bool bWaitCombo;
    public Vector3 vModelScaleMul;
    public float fCollideMassAdd;
    public float fCollideRadiusAdd;
    public bool bNoInterPlayerCollision;
    public bool bHideHPBar;
    public string sBehitEffectOverride = "";
    public bool bBeGrabbed;
    public float fAttackRangeAdd;
    public Vector3 vAttackBoxExtendsMinAdd;
    public Vector3 vAttackBoxExtendsMaxAdd;
    public float fBehitDamageClampMax;

    /// <summary>By slot, by flag of special hits, and by tag.</summary>
    public readonly PlayerUstateAttrForSkc[] arSkc = new PlayerUstateAttrForSkc[(int)ePlayerSkillChain.count];
    public readonly float[] arSpecFlagAddDam = new float[(int)eHitResultSpecFlag.count];
    public PlayerUstateResistance[] arResist = [];
    public Ustate? mMainUstateOnUI;
    public string sHeadText = "";

    public PlayerUstateAttr() => SetZero();

    /// <summary>As without any unit state. The masks of resistances and the state shown by the HUD stay.</summary>
    public void SetZero()
    {
        fMaxHP = 0;
        nMaxMP = 0;
        fAttack = fDefence = 0;
        fAttackRatio = fDefenceRatio = fMoveSpeedRatio = fFuryGainRateMul = fBehitDamageClampMax = 1;
        fCriRAdd =
            fCriRResAdd =
            fCriVAdd =
            fCriVResAdd =
            fDesRAdd =
            fDesResAdd =
            fDesVAdd =
            fDamRatioAdd =
            fDamSelfRatioAdd =
                0;
        fPassiveActTimeRatio =
            fActiveActTimeRatio =
            fUstateTimeRatio =
            fMoveSpeedAdd =
            fDamRebound =
            fHPSteal =
            fFuryAddPerSec =
                0;
        fAntiBatiAdd =
            fAntiBatiLowerBound =
            fBatiAdd =
            fBatiLowerBound =
            fHurtFreezeDel =
            fHurtFreezeRAdd =
            fHitBackXRatioAdd =
                0;
        fHPClampMin = fHPClampMax = fShield = fShieldMax = fCollideMassAdd = fCollideRadiusAdd = fAttackRangeAdd = 0;
        bInvincipal =
            bStun =
            bLockInputAttack =
            bLockInputMove =
            bNoHitBack =
            bNoHitFly =
            bHideBody =
            bHideWeapon =
            bHideAll =
                false;
        bNoBounds =
            bLockSP =
            bInputChaos =
            bTargetIgnored =
            bWaitCombo =
            bNoInterPlayerCollision =
            bHideHPBar =
            bBeGrabbed =
                false;
        vModelScaleMul = Vector3.One;
        vAttackBoxExtendsMinAdd = vAttackBoxExtendsMaxAdd = default;
        sBehitEffectOverride = sHeadText = "";
        Array.Fill(arSkc, new() { fSkillSpeed = 1 });
        Array.Clear(arSpecFlagAddDam);
        foreach (ref var resist in arResist.AsSpan())
            resist = new()
            {
                lMask = resist.lMask,
                fResistStr = 1,
                fResistTime = 1,
            };
    }

    public void SetShieldToMax() => fShield = fShieldMax;
}
