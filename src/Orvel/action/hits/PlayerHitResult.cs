namespace Orvel;

/// <summary>One hit: who, whom, with what, and how it is taken. Whoever takes part in the hit may still change it.</summary>
public sealed class PlayerHitResult
{
    /// <summary>The attacker itself or its projectile, and the character behind it.</summary>
    public GameSceneEntity? AttackerSubject;
    public PlayerObj? plAttacker, plTarget;
    /// <summary>One of eBattlePlayerBeHitType.</summary>
    public int eBeHitType;
    public PlayerHitPro? HitPro;
    public PlayerHitProSub? HitProSub;
    /// <summary>One of eBattlePlayerDamageType, the element, and one of eBattlePlayerDamageModifyType.</summary>
    public int eDamageType, nDamageElememt, eDamageModifyType;
    public float fDamage, fDamageExtra;
    public float nAttackFace;
    public bool bTargetHitTurn;
    public float fTargetHitTurnFace;
    public Vector3 vHitPos;
    public Node? trHit;
    public float eHitEffectFace;
    public int nDestStateParam, nHurtStateParamOverride;
    /// <summary>The skill behind the hit.</summary>
    public SkillStartSrcSt SkillSS;
    public bool bIsDead;
    /// <summary>Bits of eHitResultSpecFlag.</summary>
    public int nSpecFlag;
    public bool bCanDefendCounter;
    public string? sUstateTip;
    public int nAttBoxGroup;
    /// <summary>How the two slide, and for how many frames.</summary>
    public Vector3 vTargSlip, vAttSlip;
    public int nTargSlipF, nAttSlipF;
    public Vector3 vFlySpeed;
    public bool bNoHitEffect, bNoHitAudio;
    public string? sHitEffectOverride, sHitAudioOverride;
    public float fDeltaBati;
    /// <summary>Time scales and seconds.</summary>
    public float fAttHitLagRate, fAttHitLagDur, fTargHitLagRate, fTargHitLagDur;
    /// <summary>The frame that the attacker holds meanwhile; -1 for none.</summary>
    public float fAttHitLagAnmFrame = -1;

    public SkillItem? SkillItem => SkillSS.skit;

    public PlayerHitResult Clone() => (PlayerHitResult)MemberwiseClone();

    public void Reset()
    {
        AttackerSubject = plAttacker = plTarget = null;
        (HitPro, HitProSub, trHit, SkillSS) = (null, null, null, default);
        eBeHitType = eDamageType = nDamageElememt = eDamageModifyType = nDestStateParam = nHurtStateParamOverride = nSpecFlag = nAttBoxGroup = nTargSlipF = nAttSlipF = 0;
        fDamage = fDamageExtra = nAttackFace = fTargetHitTurnFace = eHitEffectFace = fDeltaBati = fAttHitLagRate = fAttHitLagDur = fTargHitLagRate = fTargHitLagDur = 0;
        bTargetHitTurn = bIsDead = bCanDefendCounter = bNoHitEffect = bNoHitAudio = false;
        vHitPos = vTargSlip = vAttSlip = vFlySpeed = default;
        sUstateTip = sHitEffectOverride = sHitAudioOverride = null;
        fAttHitLagAnmFrame = -1;
    }
}
