namespace Orvel;

// Computes a hit: how the victim takes it, from which direction, and with which act.
public static partial class BattleDamage
{
    /// <summary>
    /// In degrees. A hit comes from behind if the angle between its direction and the one in which the victim faces is
    /// smaller than this.
    /// </summary>
    const float FromBehindAngle = 60;

    /// <summary>
    /// In metres a second. A launch with at least this upward speed counts as <see cref="eHitResultSpecFlag.HitHigh"/>.
    /// </summary>
    const float HighLaunchSpeed = 10;

    const int LightStagger = 1;
    const int HeavyStagger = 2;

    /// <summary>Fills in the result. False when the hit does not land after all.</summary>
    public static bool CalcPlayerHitResult(GameColliderBox? attbox, ref PlayerHitResult result)
    {
        result.nHurtStateParamOverride = 0;
        result.nSpecFlag = 0;
        result.BeHitType = eBattlePlayerBeHitType.none;
        result.DamageModifyType = eBattlePlayerDamageModifyType.none;
        if (result.plTarget is not { mStateMgr: { } states, mAttr: { } attr } target || result.HitPro is not { } hitpro)
            return false;

        // Triggers have fired since the hit was admitted, and may have changed the victim.
        var state = (ePlayerState)states.GetCurState();
        if (states.IsLieState())
        {
            if (!hitpro.mTarget.bHitLie)
                return false;

            SetFlag(result, eHitResultSpecFlag.HitLie);
        }
        if (IsInvincible(target))
        {
            result.BeHitType = eBattlePlayerBeHitType.invincipal;
            return false;
        }

        var attacker = result.plAttacker;
        var skill = result.SkillSS.skit;
        result.nDamageElememt = hitpro.mDamage.nTag;
        result.DamageType = RollDamageType(attacker, target, skill, hitpro);
        CalcBeHitType(result, target, attr, hitpro);

        var sub = ChooseSub(result, states, hitpro);
        result.HitProSub = sub;
        result.nAttackFace = _CalcPlayerAttackFace(result.AttackerSubject, target, attbox, sub);
        if (attr.bNoHitFly || target.mUstateMgr?.mUstateAttr is { bNoHitFly: true })
            result.nHurtStateParamOverride = ActIds.Hurt + Math.Clamp(sub.nTargetHurtLevel, LightStagger, HeavyStagger);

        result.fAttHitLagDur = 0;
        result.fTargHitLagDur = 0;
        if (CausesHitLag(result) && attbox is PlayerAttackBox { mConf: { } box })
            _CalcPlayerHitLag(attacker, target, box, result);

        if (PlayerDef.DeltaFaceAbs(result.nAttackFace, target.GetFace()) < FromBehindAngle)
            SetFlag(result, eHitResultSpecFlag.HitFromBack);
        if (result.BeHitType == eBattlePlayerBeHitType.normalhit)
            CalcReaction(result, target, attr, sub, state);
        _CalcPlayerDamage(attacker, target, hitpro, skill, result);
        return true;
    }

    static void CalcBeHitType(PlayerHitResult result, PlayerObj target, PlayerAttr attr, PlayerHitPro hitpro)
    {
        if (target.mGrab?.IsGrabing() == true)
        {
            result.BeHitType = eBattlePlayerBeHitType.grabed;
            return;
        }

        float armourBreak = hitpro.fAntiBatiLevel + (result.plAttacker?.GetAntiBatiLevel() ?? 0);
        result.fDeltaBati = target.GetBatiLevel() - armourBreak;
        bool armourHolds = result.fDeltaBati > 0 || attr.bBati;
        result.BeHitType = armourHolds ? eBattlePlayerBeHitType.bati : eBattlePlayerBeHitType.normalhit;
    }

    /// <summary>
    /// Chooses a reaction from the hit property: the one for lying or flying victims, if it has one, else the default.
    /// </summary>
    static PlayerHitProSub ChooseSub(PlayerHitResult result, PlayerStateMgr states, PlayerHitPro hitpro)
    {
        if (states.IsLieState() || (ePlayerState)states.GetCurState() == ePlayerState.hurtlie)
            return hitpro.mHitProForLie ?? hitpro.mHitProDefault;
        if (!states.IsOffGround())
            return hitpro.mHitProDefault;

        SetFlag(result, eHitResultSpecFlag.HitWhenFly);
        return hitpro.mHitProForFly ?? hitpro.mHitProDefault;
    }

    static void CalcReaction(
        PlayerHitResult result,
        PlayerObj target,
        PlayerAttr attr,
        PlayerHitProSub sub,
        ePlayerState state
    )
    {
        bool canTurn = !attr.bFixPosition && !attr.bFixFace && !attr.bNoHitTurn;
        if (sub.nHitTurn == 1 && canTurn)
        {
            result.bTargetHitTurn = true;
            result.fTargetHitTurnFace = PlayerDef.NegativeFace(result.nAttackFace);
        }
        result.nDestStateParam = _CalcHitResultStateParam(result);
        result.vFlySpeed = LaunchSpeed(result, target, attr, sub);

        if (result.vFlySpeed.Y >= HighLaunchSpeed)
            SetFlag(result, eHitResultSpecFlag.HitHigh);
        if (PlayerDef.IsAttackState((int)state))
            SetFlag(result, eHitResultSpecFlag.HitWhenAtt);

        bool wasOffItsFeet =
            state is ePlayerState.groundlie or ePlayerState.hurtfly or ePlayerState.hurtlie or ePlayerState.hurtgrab;
        bool staggers = (ePlayerState)PlayerDef.StateParamToState(result.nDestStateParam) == ePlayerState.hurtback;
        if (wasOffItsFeet && staggers)
            SetFlag(result, eHitResultSpecFlag.HitStand);
    }

    /// <summary>In metres a second. Hits that the victim has taken lately can make it fly lower.</summary>
    static Vector3 LaunchSpeed(PlayerHitResult result, PlayerObj target, PlayerAttr attr, PlayerHitProSub sub)
    {
        float protection = target.mBehitRec?.fBeHitSpeedYDec ?? 0;
        float up = sub.fHitFlySpeedY * (1 - protection) * attr.fHitFlyYModifier;
        return AlongAttack(result, sub.fHitFlySpeedX * attr.fHitFlyXModifier, up);
    }

    static Vector3 AlongAttack(PlayerHitResult result, float forward, float up = 0) =>
        PlayerDef.Face2Dir(result.nAttackFace) * forward + new Vector3(0, up, 0);

    static void SetFlag(PlayerHitResult result, eHitResultSpecFlag flag) => result.nSpecFlag |= 1 << (int)flag;

    /// <summary>The direction in which the hit drives its victim, in degrees.</summary>
    public static float _CalcPlayerAttackFace(
        GameSceneEntity? AttackeSubj,
        PlayerObj TargetP,
        GameColliderBox? attbox,
        PlayerHitProSub hps
    )
    {
        if (!AttackeSubj.IsAlive())
            return 0;

        float face = hps.eDir switch
        {
            eHitProAttackDir.expand when attbox.IsAlive() => FaceOf(TargetP.GetPos() - attbox.GetOriginPos()),
            eHitProAttackDir.expand_from_player => FaceOf(TargetP.GetPos() - AttackeSubj.GetPos()),
            _ => AttackeSubj.GetFace(),
        };
        return face + hps.fAttackDirRotate;

        static float FaceOf(Vector3 way) => PlayerDef.Dir2Face(way.X, way.Z);
    }

    static bool CausesHitLag(PlayerHitResult result) =>
        result.BeHitType is eBattlePlayerBeHitType.normalhit or eBattlePlayerBeHitType.bati;

    /// <summary>Sets the hit lag that the attack box gives attacker and victim.</summary>
    public static void _CalcPlayerHitLag(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        PlayerActAttackBoxConf aabc,
        PlayerHitResult hitres
    )
    {
        if (aabc.mHitLagConf is not { } lag)
            return;

        var only = (PlayerActHitLagMode)lag.nTargetEnable;
        float seconds = lag.fDurationFrame / PlayerDef.PLAYER_ANM_FPS * (TargetP?.mAttr?.fHitLagTimeScale ?? 1);
        if (AttackerP != null && only != PlayerActHitLagMode.Target)
        {
            hitres.fAttHitLagDur = seconds;
            hitres.fAttHitLagRate = lag.fTimeScale;
        }
        if (TargetP != null && only != PlayerActHitLagMode.Attacker)
        {
            hitres.fTargHitLagDur = seconds;
            hitres.fTargHitLagRate = lag.fTimeScale;
        }
    }

    /// <summary>Applies what a projectile changes: it scales the damage, and can have a hit lag of its own.</summary>
    static void ApplyShoot(PlayerHitResult result, PlayerObj target, ShootObj shoot)
    {
        result.fDamage *= shoot.mStartParam.fDamageScale;
        result.fDamageExtra *= shoot.mStartParam.fDamageScale;
        if (shoot.mCurStateConf?.hitlag is not { } lag || !CausesHitLag(result))
            return;

        float scale = target.mAttr?.fHitLagTimeScale ?? 1;
        if (lag.bTargetEnable)
        {
            result.fTargHitLagDur = lag.fDuration * scale;
            result.fTargHitLagRate = lag.fTimeScale * scale;
        }
        if (lag.bAttackerEnable)
        {
            result.fAttHitLagDur = lag.fDuration * scale;
            result.fAttHitLagRate = lag.fTimeScale * scale;
        }
    }

    /// <summary>The act with which the victim takes the hit; 0 for none.</summary>
    public static int _CalcHitResultStateParam(PlayerHitResult result)
    {
        if (result.plTarget?.mGrab2?.IsBeingGrabbed() == true || result.HitProSub is not { } sub)
            return 0;

        int state = (int)sub.eTargetDestState;
        if (result.bIsDead)
            return _CalcDieStateParam(state, result);
        if (result.nHurtStateParamOverride >= 1)
            return result.nHurtStateParamOverride;
        if (sub.nTargetDestStateParam != 0)
            return sub.nTargetDestStateParam;

        // The digits of the state, then those of the level: 30 and 2 give 302, 30 and 12 give 3012.
        int level = sub.nTargetHurtLevel;
        return state * (level < 10 ? 10 : 100) + level;
    }

    /// <summary>
    /// The act with which the victim dies of a hit that would have put it into state <paramref name="st"/>.
    /// </summary>
    public static int _CalcDieStateParam(int st, PlayerHitResult result)
    {
        if (result.plTarget is { } target && (NpcType.IsBoss(target) || target.IsSelf()))
            return ActIds.DieAsBoss;
        if ((ePlayerState)st != ePlayerState.hurtback)
            return result.nDestStateParam;

        // The variant is only for the eye, so its random number does not come from the battle's stream.
        return Rng.Range(ActIds.FirstDieVariant, ActIds.LastDieVariant + 1);
    }
}
