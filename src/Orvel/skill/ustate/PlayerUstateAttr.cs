namespace Orvel;

/// <summary>What all ustates of a character add up to.</summary>
public sealed partial class PlayerUstateAttr
{
    // Added to the attributes of PlayerBattleAttr with like names. fAttackRatio and fDefenceRatio are factors instead,
    // 1 without ustates; nMaxMP has no effect.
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

    /// <summary>The fraction by which acts run faster while the character is hurt, lying, getting up or dead.</summary>
    public float fPassiveActTimeRatio;

    /// <summary>
    /// The fraction by which acts run faster, unless the character is hurt, lying, getting up or dead.
    /// </summary>
    public float fActiveActTimeRatio;

    /// <summary>
    /// The fraction by which the clocks of ustates run faster, if their <see cref="UstateConfig.nTimeScaleType"/> is 0.
    /// </summary>
    public float fUstateTimeRatio;
    public float fMoveSpeedAdd;
    public float fMoveSpeedRatio;

    /// <summary>The fraction of a hit's damage that the attacker takes, too. Extra damage does not count.</summary>
    public float fDamRebound;

    /// <summary>The fraction of the damage dealt that heals the character. Extra damage does not count.</summary>
    public float fHPSteal;
    public float fFuryGainRateMul;
    public float fFuryAddPerSec;

    /// <summary>Added to the level of super armour that the character's hits break.</summary>
    public float fAntiBatiAdd;
    public float fAntiBatiLowerBound;

    /// <summary>Added to the character's own level of super armour.</summary>
    public float fBatiAdd;
    public float fBatiLowerBound;

    /// <summary>Act frames taken from the freeze of each hit on the character.</summary>
    public float fHurtFreezeDel;

    /// <summary>The fraction by which hits freeze the character for longer.</summary>
    public float fHurtFreezeRAdd;

    /// <summary>The fraction by which projectiles push the character further.</summary>
    public float fHitBackXRatioAdd;
    public float fHPClampMin;

    /// <summary>Limits the HP that <see cref="PlayerAttr.SetHP"/> sets; 0 for no limit.</summary>
    public float fHPClampMax;

    /// <summary>The damage that the shield can still take.</summary>
    public float fShield;
    public float fShieldMax;

    // Each is true while any ustate sets it.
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
    public bool bNoInterPlayerCollision;
    public bool bHideHPBar;
    public bool bBeGrabbed;

    public Vector3 vModelScaleMul;
    public float fCollideMassAdd;
    public float fCollideRadiusAdd;
    public string sBehitEffectOverride = "";
    public float fAttackRangeAdd;
    public Vector3 vAttackBoxExtendsMinAdd;
    public Vector3 vAttackBoxExtendsMaxAdd;

    /// <summary>
    /// The largest fraction of the maximum HP that one hit takes. Extra damage is not limited, and the damage scale of
    /// a projectile is applied after the limit.
    /// </summary>
    public float fBehitDamageClampMax;

    /// <summary>By <see cref="ePlayerSkillChain"/>.</summary>
    public readonly PlayerUstateAttrForSkc[] arSkc = new PlayerUstateAttrForSkc[(int)ePlayerSkillChain.count];

    /// <summary>
    /// By <see cref="eHitResultSpecFlag"/>: the fraction by which the character's hits with that flag do more damage.
    /// </summary>
    public readonly float[] arSpecFlagAddDam = new float[(int)eHitResultSpecFlag.count];

    /// <summary>One entry for each tag, by <see cref="UstateConfigMgr.TagIndexByTagName"/>.</summary>
    public PlayerUstateResistance[] arResist = [];
    public Ustate? mMainUstateOnUI;

    /// <summary>The translated head texts, one to a line.</summary>
    public string sHeadText = "";

    public PlayerUstateAttr() => SetZero();

    /// <summary>
    /// Resets all to the values without any ustate, except the masks of the resistances and the ustate that the HUD
    /// shows.
    /// </summary>
    public void SetZero()
    {
        fAttackRatio = fDefenceRatio = fMoveSpeedRatio = fFuryGainRateMul = fBehitDamageClampMax = 1;
        nMaxMP = 0;
        fMaxHP = fHPClampMin = fHPClampMax = fShield = fShieldMax = 0;
        fAttack = fDefence = fDamRatioAdd = fDamSelfRatioAdd = fDamRebound = fHPSteal = 0;
        fCriRAdd = fCriRResAdd = fCriVAdd = fCriVResAdd = fDesRAdd = fDesResAdd = fDesVAdd = 0;
        fPassiveActTimeRatio = fActiveActTimeRatio = fUstateTimeRatio = fMoveSpeedAdd = fFuryAddPerSec = 0;
        fAntiBatiAdd = fAntiBatiLowerBound = fBatiAdd = fBatiLowerBound = 0;
        fHurtFreezeDel = fHurtFreezeRAdd = fHitBackXRatioAdd = 0;
        fCollideMassAdd = fCollideRadiusAdd = fAttackRangeAdd = 0;
        bInvincipal = bStun = bLockInputAttack = bLockInputMove = bLockSP = bInputChaos = bBeGrabbed = false;
        bNoHitBack = bNoHitFly = bNoBounds = bNoInterPlayerCollision = bTargetIgnored = bWaitCombo = false;
        bHideBody = bHideWeapon = bHideAll = bHideHPBar = false;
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
