namespace Orvel;

/// <summary>One hit: who, whom, with what, and how it is taken. Whoever takes part in the hit may still change it.</summary>
public sealed class PlayerHitResult
{
    /// <summary>The attacker itself or its projectile, and the character behind it.</summary>
    public GameSceneEntity? AttackerSubject;
    public PlayerObj? plAttacker;
    public PlayerObj? plTarget;

    /// <summary>One of eBattlePlayerBeHitType.</summary>
    public int eBeHitType;
    public PlayerHitPro? HitPro;
    public PlayerHitProSub? HitProSub;

    /// <summary>One of eBattlePlayerDamageType, the element, and one of eBattlePlayerDamageModifyType.</summary>
    public int eDamageType;
    public int nDamageElememt;
    public int eDamageModifyType;
    public float fDamage;
    public float fDamageExtra;
    public float nAttackFace;
    public bool bTargetHitTurn;
    public float fTargetHitTurnFace;
    public Vector3 vHitPos;
    public Node? trHit;
    public float eHitEffectFace;
    public int nDestStateParam;
    public int nHurtStateParamOverride;

    /// <summary>The skill behind the hit.</summary>
    public SkillStartSrcSt SkillSS;
    public bool bIsDead;

    /// <summary>Bits of eHitResultSpecFlag.</summary>
    public int nSpecFlag;
    public bool bCanDefendCounter;
    public string? sUstateTip;
    public int nAttBoxGroup;

    /// <summary>How the two slide, and for how many frames.</summary>
    public Vector3 vTargSlip;
    public Vector3 vAttSlip;
    public int nTargSlipF;
    public int nAttSlipF;
    public Vector3 vFlySpeed;
    public bool bNoHitEffect;
    public bool bNoHitAudio;
    public string? sHitEffectOverride;
    public string? sHitAudioOverride;
    public float fDeltaBati;

    /// <summary>Time scales and seconds.</summary>
    public float fAttHitLagRate;
    public float fAttHitLagDur;
    public float fTargHitLagRate;
    public float fTargHitLagDur;

    /// <summary>The frame that the attacker holds meanwhile; -1 for none.</summary>
    public float fAttHitLagAnmFrame = -1;

    public SkillItem? SkillItem => SkillSS.skit;

    /// <summary><see cref="eBeHitType"/>, for code that wants the enum.</summary>
    public eBattlePlayerBeHitType BeHitType
    {
        get => (eBattlePlayerBeHitType)eBeHitType;
        set => eBeHitType = (int)value;
    }

    /// <summary><see cref="eDamageType"/>, for code that wants the enum.</summary>
    public eBattlePlayerDamageType DamageType
    {
        get => (eBattlePlayerDamageType)eDamageType;
        set => eDamageType = (int)value;
    }

    /// <summary><see cref="eDamageModifyType"/>, for code that wants the enum.</summary>
    public eBattlePlayerDamageModifyType DamageModifyType
    {
        get => (eBattlePlayerDamageModifyType)eDamageModifyType;
        set => eDamageModifyType = (int)value;
    }

    public bool IsCritical => DamageType is eBattlePlayerDamageType.critical or eBattlePlayerDamageType.dcr;

    public PlayerHitResult Clone() => (PlayerHitResult)MemberwiseClone();

    public void Reset()
    {
        AttackerSubject = plAttacker = plTarget = null;
        HitPro = null;
        HitProSub = null;
        trHit = null;
        SkillSS = default;
        eBeHitType =
            eDamageType =
            nDamageElememt =
            eDamageModifyType =
            nDestStateParam =
            nHurtStateParamOverride =
            nSpecFlag =
            nAttBoxGroup =
            nTargSlipF =
            nAttSlipF =
                0;
        fDamage =
            fDamageExtra =
            nAttackFace =
            fTargetHitTurnFace =
            eHitEffectFace =
            fDeltaBati =
            fAttHitLagRate =
            fAttHitLagDur =
            fTargHitLagRate =
            fTargHitLagDur =
                0;
        bTargetHitTurn = bIsDead = bCanDefendCounter = bNoHitEffect = bNoHitAudio = false;
        vHitPos = vTargSlip = vAttSlip = vFlySpeed = default;
        sUstateTip = sHitEffectOverride = sHitAudioOverride = null;
        fAttHitLagAnmFrame = -1;
    }
}
