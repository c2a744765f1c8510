namespace Orvel;

/// <summary>
/// One hit: who hits whom, with what, and how the victim takes it. <see cref="BattleDamage"/> fills it step by step;
/// triggers, ustates and scripts may change it meanwhile.
/// </summary>
public sealed class PlayerHitResult
{
    /// <summary>The attacker itself, or its projectile.</summary>
    public GameSceneEntity? AttackerSubject;

    /// <summary>The character credited with the hit; null for a projectile without an owner.</summary>
    public PlayerObj? plAttacker;

    /// <summary>The victim.</summary>
    public PlayerObj? plTarget;

    /// <summary>
    /// The battle in which the hit lands. A victim that dies of it may leave the battle while listeners are still being
    /// notified; then the battle of <see cref="AttackerSubject"/> is used.
    /// </summary>
    internal Battle? Battle => plTarget?.Battle ?? AttackerSubject?.Battle;

    /// <summary>How the victim takes the hit, one of <see cref="eBattlePlayerBeHitType"/>.</summary>
    public int eBeHitType;
    public PlayerHitPro? HitPro;

    /// <summary>The reaction of <see cref="HitPro"/> for the victim's situation: standing, flying or lying.</summary>
    public PlayerHitProSub? HitProSub;

    /// <summary>Normal, missed, critical or penetrating: one of <see cref="eBattlePlayerDamageType"/>.</summary>
    public int eDamageType;

    /// <summary>The element, as the number of the hit property's damage tag; 0 is physical.</summary>
    public int nDamageElememt;

    /// <summary>One of <see cref="eBattlePlayerDamageModifyType"/>; it chooses a tip of the HUD.</summary>
    public int eDamageModifyType;

    /// <summary>The HP that the hit takes, before a shield and without <see cref="fDamageExtra"/>.</summary>
    public float fDamage;

    /// <summary>Additional damage, from attributes and ustates. Caps, HP steal and rebound ignore it.</summary>
    public float fDamageExtra;

    /// <summary>The direction in which the hit pushes, in degrees.</summary>
    public float nAttackFace;

    /// <summary>Whether the victim turns to <see cref="fTargetHitTurnFace"/>, an angle in degrees.</summary>
    public bool bTargetHitTurn;
    public float fTargetHitTurnFace;

    /// <summary>Where the hit lands, in world space.</summary>
    public Vector3 vHitPos;

    /// <summary>
    /// The node of the victim to which hit effects belong, unless they name a tag point: the extra hit box that was
    /// hit, or else the model or its hit effect point.
    /// </summary>
    public Node? trHit;

    /// <summary>The direction of the hit effect, in degrees. The client neither sets nor reads it.</summary>
    public float eHitEffectFace;

    /// <summary>The act with which the victim reacts; 0 for none.</summary>
    public int nDestStateParam;

    /// <summary>Above 0, the act that replaces the hit property's reaction.</summary>
    public int nHurtStateParamOverride;

    /// <summary>
    /// The skill start from which the hit stems. Its <see cref="SkillStartSrcSt.skit"/> is null if there is no skill.
    /// </summary>
    public SkillStartSrcSt SkillSS;

    /// <summary>The victim has no HP left after this hit.</summary>
    public bool bIsDead;

    /// <summary>One bit for each <see cref="eHitResultSpecFlag"/> that applies.</summary>
    public int nSpecFlag;

    /// <summary>Whether the hit property allows a counter. The client does not read it, but scripts may.</summary>
    public bool bCanDefendCounter;

    /// <summary>
    /// The name of a tip for the HUD to show. Scripts may set it once the damage is dealt; what they set earlier is
    /// cleared. The HUD only knows the name "Smash", for which it shows its tip for stuns.
    /// </summary>
    public string? sUstateTip;

    /// <summary>The hit group of the attack box; 0 for none.</summary>
    public int nAttBoxGroup;

    /// <summary>The velocity with which the victim slides, in metres a second.</summary>
    public Vector3 vTargSlip;

    /// <summary>The velocity with which the attacker slides back; 0 for the hits that this client computes.</summary>
    public Vector3 vAttSlip;

    /// <summary>The length of the victim's slide in act frames. Has no effect.</summary>
    public int nTargSlipF;

    /// <summary>The length of the attacker's slide in act frames. Has no effect.</summary>
    public int nAttSlipF;

    /// <summary>The velocity with which the victim is launched, in metres a second.</summary>
    public Vector3 vFlySpeed;
    public bool bNoHitEffect;
    public bool bNoHitAudio;

    /// <summary>An effect that replaces those of the hit property; null or empty for none.</summary>
    public string? sHitEffectOverride;
    public string? sHitAudioOverride;

    /// <summary>The victim's super armour less what the hit breaks; above 0 the victim does not flinch.</summary>
    public float fDeltaBati;

    /// <summary>The attacker's time scale during its hit lag.</summary>
    public float fAttHitLagRate;

    /// <summary>Seconds of the attacker's hit lag; 0 for none.</summary>
    public float fAttHitLagDur;

    /// <summary>The victim's time scale during its hit lag.</summary>
    public float fTargHitLagRate;

    /// <summary>Seconds of the victim's hit lag; 0 for none.</summary>
    public float fTargHitLagDur;

    /// <summary>The frame of its clip that the attacker holds during its hit lag; -1 for none.</summary>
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

    /// <summary>Makes the record like a new one.</summary>
    public void Reset()
    {
        AttackerSubject = plAttacker = plTarget = null;
        HitPro = null;
        HitProSub = null;
        SkillSS = default;
        nAttBoxGroup = 0;

        eBeHitType = eDamageType = eDamageModifyType = nDamageElememt = nSpecFlag = 0;
        fDamage = fDamageExtra = fDeltaBati = 0;
        bIsDead = bCanDefendCounter = false;

        nDestStateParam = nHurtStateParamOverride = 0;
        nAttackFace = fTargetHitTurnFace = 0;
        bTargetHitTurn = false;
        vTargSlip = vAttSlip = vFlySpeed = default;
        nTargSlipF = nAttSlipF = 0;
        fAttHitLagRate = fAttHitLagDur = fTargHitLagRate = fTargHitLagDur = 0;
        fAttHitLagAnmFrame = -1;

        trHit = null;
        vHitPos = default;
        eHitEffectFace = 0;
        bNoHitEffect = bNoHitAudio = false;
        sUstateTip = sHitEffectOverride = sHitAudioOverride = null;
    }
}
