namespace Orvel;

/// <summary>What all unit states of a character add up to.</summary>
public sealed partial class PlayerUstateAttr
{
    public float fMaxHP;
    public int nMaxMP;
    public float fAttack, fAttackRatio, fDefence, fDefenceRatio;
    public float fCriRAdd, fCriRResAdd, fCriVAdd, fCriVResAdd, fDesRAdd, fDesResAdd, fDesVAdd;
    public float fDamRatioAdd, fDamSelfRatioAdd;
    public float fPassiveActTimeRatio, fActiveActTimeRatio, fUstateTimeRatio;
    public float fMoveSpeedAdd, fMoveSpeedRatio;
    public float fDamRebound, fHPSteal, fFuryGainRateMul, fFuryAddPerSec;
    public float fAntiBatiAdd, fAntiBatiLowerBound, fBatiAdd, fBatiLowerBound;
    public float fHurtFreezeDel, fHurtFreezeRAdd, fHitBackXRatioAdd;
    public float fHPClampMin, fHPClampMax;
    public float fShield, fShieldMax;
    public bool bInvincipal, bStun, bLockInputAttack, bLockInputMove, bNoHitBack, bNoHitFly, bHideBody, bHideWeapon, bHideAll;
    public bool bNoBounds, bLockSP, bInputChaos, bTargetIgnored, bWaitCombo;
    public Vector3 vModelScaleMul;
    public float fCollideMassAdd, fCollideRadiusAdd;
    public bool bNoInterPlayerCollision, bHideHPBar;
    public string sBehitEffectOverride = "";
    public bool bBeGrabbed;
    public float fAttackRangeAdd;
    public Vector3 vAttackBoxExtendsMinAdd, vAttackBoxExtendsMaxAdd;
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
        (fMaxHP, nMaxMP) = (0, 0);
        fAttack = fDefence = 0;
        fAttackRatio = fDefenceRatio = fMoveSpeedRatio = fFuryGainRateMul = fBehitDamageClampMax = 1;
        fCriRAdd = fCriRResAdd = fCriVAdd = fCriVResAdd = fDesRAdd = fDesResAdd = fDesVAdd = fDamRatioAdd = fDamSelfRatioAdd = 0;
        fPassiveActTimeRatio = fActiveActTimeRatio = fUstateTimeRatio = fMoveSpeedAdd = fDamRebound = fHPSteal = fFuryAddPerSec = 0;
        fAntiBatiAdd = fAntiBatiLowerBound = fBatiAdd = fBatiLowerBound = fHurtFreezeDel = fHurtFreezeRAdd = fHitBackXRatioAdd = 0;
        fHPClampMin = fHPClampMax = fShield = fShieldMax = fCollideMassAdd = fCollideRadiusAdd = fAttackRangeAdd = 0;
        bInvincipal = bStun = bLockInputAttack = bLockInputMove = bNoHitBack = bNoHitFly = bHideBody = bHideWeapon = bHideAll = false;
        bNoBounds = bLockSP = bInputChaos = bTargetIgnored = bWaitCombo = bNoInterPlayerCollision = bHideHPBar = bBeGrabbed = false;
        vModelScaleMul = Vector3.One;
        vAttackBoxExtendsMinAdd = vAttackBoxExtendsMaxAdd = default;
        sBehitEffectOverride = sHeadText = "";
        Array.Fill(arSkc, new() { fSkillSpeed = 1 });
        Array.Clear(arSpecFlagAddDam);
        foreach (ref var resist in arResist.AsSpan()) resist = new() { lMask = resist.lMask, fResistStr = 1, fResistTime = 1 };
    }

    public void SetShieldToMax() => fShield = fShieldMax;
}
