namespace Orvel;

/// <summary>
/// Protects a character that is hit again and again. Each protection level weakens the launch and shortens the freeze;
/// the highest one makes the character invincible for a moment.
/// </summary>
public sealed class PlayerBehitRec
{
    /// <summary>The protection points from hits of one kind: on the ground or in the air.</summary>
    public sealed class BeHitTypeRec
    {
        public float fProtectPAcc;

        public void ChangeProtectPBy(float v) => fProtectPAcc = MathF.Max(fProtectPAcc + v, 0);

        public void Reset() => fProtectPAcc = 0;

        /// <summary>
        /// Adds the points of a hit. Their number depends on the row of the hit's skill or, if there is no skill, on
        /// <see cref="ClientSettings.fPassiveProtect_NPCAttackMul"/>.
        /// </summary>
        public void OnBeHit(PlayerHitResult hit)
        {
            float attack = hit.HitPro?.mDamage.fAttackDamage ?? 0;
            if (hit.SkillItem == null)
                fProtectPAcc += attack * ClientSettings.fPassiveProtect_NPCAttackMul;
            else if (hit.SkillItem.skdetail is { hitaddfuryp: > 0, dam_ref: > 0 } skill)
                fProtectPAcc += attack / skill.dam_ref * skill.hitaddfuryp;
        }
    }

    public readonly BeHitTypeRec mRecBeHitGround = new();
    public readonly BeHitTypeRec mRecBeHitFly = new();

    /// <summary>Seconds since the last hit, without the time spent in passive states.</summary>
    public float fProtectClearTime;

    /// <summary>Protection points from the damage of all hits, on the ground and in the air.</summary>
    public float fHPRProtectPAccumulate;
    public int nCurProtectLevel { get; set; }

    /// <summary>The fraction by which an upward launch is weakened.</summary>
    public float fBeHitSpeedYDec { get; set; }

    /// <summary>The act frames by which the freeze after a hit is shortened.</summary>
    public float fBeHitFreezeDec { get; set; }
    public readonly PlayerObj plOwner;

    public PlayerBehitRec(PlayerObj owner)
    {
        plOwner = owner;
        Reset();
    }

    public int GetProtectLevel() => nCurProtectLevel;

    public void Reset()
    {
        mRecBeHitGround.Reset();
        mRecBeHitFly.Reset();
        fHPRProtectPAccumulate = nCurProtectLevel = 0;
        fBeHitSpeedYDec = fBeHitFreezeDec = 0;
    }

    public void BeHit(PlayerHitResult result)
    {
        if (plOwner.mAttr?.GetMaxHp() is > 0 and var hpmax && ClientSettings.fHPRPerProtect > 0)
            fHPRProtectPAccumulate += (result.fDamage + result.fDamageExtra) / hpmax / ClientSettings.fHPRPerProtect;
        bool flying = plOwner.GetState() == (int)ePlayerState.hurtfly;
        var rec = flying ? mRecBeHitFly : mRecBeHitGround;
        rec.OnBeHit(result);
        nCurProtectLevel = _Level(
            rec.fProtectPAcc + fHPRProtectPAccumulate,
            flying ? ClientSettings.fPassiveProtect_Fly : ClientSettings.fPassiveProtect_Ground
        );
        _RecalculateBeHitSpeedYDec();
        fProtectClearTime = 0;
    }

    static int _Level(float points, float[] thresholds)
    {
        if (thresholds.Length == 0)
            return 0;

        int level = 0;
        while (level < ClientSettings.nMaxProtectLevel && points >= At(thresholds, level))
            level++;
        return level;
    }

    void _RecalculateBeHitSpeedYDec()
    {
        if (plOwner.mAttr is not { bEnableHitFlyProtection: true })
            return;

        int level = nCurProtectLevel;
        fBeHitSpeedYDec = level > 0 ? At(ClientSettings.fPassiveProtect_ForceYDec, level - 1) : 0;
        fBeHitFreezeDec = level > 0 ? At(ClientSettings.fPassiveProtect_FreezeDec, level - 1) : 0;
        if (level > 0 && level == ClientSettings.nMaxProtectLevel)
            plOwner.OnBehitProtectTrigger();
    }

    /// <summary>The entry at that index. Past the end of the list it is the last one.</summary>
    static float At(float[] list, int i) => list.Length == 0 ? 0 : list[Math.Min(i, list.Length - 1)];

    public void Update(float deltatime)
    {
        if (PlayerDef.IsPassiveState(plOwner.GetState()))
            return;

        fProtectClearTime += deltatime;
        if (fProtectClearTime >= ClientSettings.fPassiveProtect_ResetTime)
            Reset();
    }

    public void OnPlayerStateChange(PlayerStateStartParam stOld, PlayerStateStartParam stNew)
    {
        if (stNew.nState == (int)ePlayerState.standup)
            Reset();
    }
}
