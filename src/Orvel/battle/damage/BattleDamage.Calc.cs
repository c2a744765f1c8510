namespace Orvel;

// What a hit comes to: its kind, its damage, and how the victim is to take it.
public static partial class BattleDamage
{
    const int FirstHurtParam = 300;
    const int BossDeath = 331;
    const int FirstDeath = 332;
    const int LastDeath = 335;
    const float FromBehindAngle = 60;
    const float HighSpeed = 10;

    /// <summary>False when the hit does not land after all.</summary>
    public static bool CalcPlayerHitResult(GameColliderBox? attbox, ref PlayerHitResult result)
    {
        result.nHurtStateParamOverride = result.eBeHitType = result.nSpecFlag = result.eDamageModifyType = 0;
        if (result.plTarget is not { mStateMgr: { } states, mAttr: { } attr } target || result.HitPro is not { } hitpro)
            return false;

        var (attacker, ustates, skill) = (result.plAttacker, target.mUstateMgr?.mUstateAttr, result.SkillSS.skit);
        int state = states.GetCurState();
        bool lies = states.IsLieState();
        if (lies)
        {
            if (!hitpro.mTarget.bHitLie)
                return false;

            Flag(result, eHitResultSpecFlag.HitLie);
        }
        if (IsInvincible(target))
        {
            result.eBeHitType = (int)eBattlePlayerBeHitType.invincipal;
            return false;
        }
        result.nDamageElememt = hitpro.mDamage.nTag;
        result.eDamageType = _CalcDamageType(attacker, target, skill, hitpro);
        if (target.mGrab?.IsGrabing() == true)
            result.eBeHitType = (int)eBattlePlayerBeHitType.grabed;
        else
        {
            result.fDeltaBati = target.GetBatiLevel() - (hitpro.fAntiBatiLevel + (attacker?.GetAntiBatiLevel() ?? 0));
            result.eBeHitType = (int)(
                result.fDeltaBati > 0 || attr.bBati ? eBattlePlayerBeHitType.bati : eBattlePlayerBeHitType.normalhit
            );
        }

        var sub = hitpro.mHitProDefault;
        if (lies || state == (int)ePlayerState.hurtlie)
            sub = hitpro.mHitProForLie ?? sub;
        else if (states.IsOffGround())
        {
            Flag(result, eHitResultSpecFlag.HitWhenFly);
            sub = hitpro.mHitProForFly ?? sub;
        }
        result.HitProSub = sub;
        result.nAttackFace = _CalcPlayerAttackFace(result.AttackerSubject, target, attbox, sub);
        if (attr.bNoHitFly || ustates is { bNoHitFly: true })
            result.nHurtStateParamOverride = FirstHurtParam + Math.Clamp(sub.nTargetHurtLevel, 1, 2);
        result.fAttHitLagDur = result.fTargHitLagDur = 0;
        bool normal = result.eBeHitType == (int)eBattlePlayerBeHitType.normalhit;
        if (
            (normal || result.eBeHitType == (int)eBattlePlayerBeHitType.bati)
            && attbox is PlayerAttackBox { mConf: { } box }
        )
            _CalcPlayerHitLag(attacker, target, box, result);
        if (PlayerDef.DeltaFaceAbs(result.nAttackFace, target.GetFace()) < FromBehindAngle)
            Flag(result, eHitResultSpecFlag.HitFromBack);
        if (normal)
            CalcReaction(result, target, attr, sub, state);
        _CalcPlayerDamage(attacker, target, hitpro, skill, result);
        return true;
    }

    static void CalcReaction(PlayerHitResult result, PlayerObj target, PlayerAttr attr, PlayerHitProSub sub, int state)
    {
        if (sub.nHitTurn == 1 && !attr.bFixPosition && !attr.bFixFace && !attr.bNoHitTurn)
        {
            result.bTargetHitTurn = true;
            result.fTargetHitTurnFace = PlayerDef.NegativeFace(result.nAttackFace);
        }
        result.nDestStateParam = _CalcHitResultStateParam(result);
        result.vFlySpeed = FlySpeed(result, target, attr, sub);
        if (result.vFlySpeed.Y >= HighSpeed)
            Flag(result, eHitResultSpecFlag.HitHigh);
        if (PlayerDef.IsAttackState(state))
            Flag(result, eHitResultSpecFlag.HitWhenAtt);
        if (
            PlayerDef.StateParamToState(result.nDestStateParam) == (int)ePlayerState.hurtback
            && state
                is (int)ePlayerState.groundlie
                    or (int)ePlayerState.hurtfly
                    or (int)ePlayerState.hurtlie
                    or (int)ePlayerState.hurtgrab
        )
            Flag(result, eHitResultSpecFlag.HitStand);
    }

    /// <summary>The more a victim has been hit lately, the lower it flies.</summary>
    static Vector3 FlySpeed(PlayerHitResult result, PlayerObj target, PlayerAttr attr, PlayerHitProSub sub) =>
        PlayerDef.Face2Dir(result.nAttackFace) * (sub.fHitFlySpeedX * attr.fHitFlyXModifier)
        + new Vector3(0, sub.fHitFlySpeedY * (1 - (target.mBehitRec?.fBeHitSpeedYDec ?? 0)) * attr.fHitFlyYModifier, 0);

    static void Flag(PlayerHitResult result, eHitResultSpecFlag flag) => result.nSpecFlag |= 1 << (int)flag;

    /// <summary>Where to the hit goes, in degrees.</summary>
    public static float _CalcPlayerAttackFace(
        GameSceneEntity? AttackeSubj,
        PlayerObj TargetP,
        GameColliderBox? attbox,
        PlayerHitProSub hps
    )
    {
        if (!AttackeSubj.IsAlive())
            return 0;

        Vector3 way;
        if (hps.eDir == eHitProAttackDir.expand && attbox.IsAlive())
            way = TargetP.GetPos() - attbox.GetOriginPos();
        else if (hps.eDir == eHitProAttackDir.expand_from_player)
            way = TargetP.GetPos() - AttackeSubj.GetPos();
        else
            return AttackeSubj.GetFace() + hps.fAttackDirRotate;
        return PlayerDef.Dir2Face(way.X, way.Z) + hps.fAttackDirRotate;
    }

    public static void _CalcPlayerHitLag(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        PlayerActAttackBoxConf aabc,
        PlayerHitResult hitres
    )
    {
        if (aabc.mHitLagConf is not { } lag)
            return;

        float duration = lag.fDurationFrame / PlayerDef.PLAYER_ANM_FPS * (TargetP?.mAttr?.fHitLagTimeScale ?? 1);
        if (lag.nTargetEnable != (int)PlayerActHitLagMode.Target && AttackerP != null)
        {
            hitres.fAttHitLagDur = duration;
            hitres.fAttHitLagRate = lag.fTimeScale;
        }
        if (lag.nTargetEnable != (int)PlayerActHitLagMode.Attacker && TargetP != null)
        {
            hitres.fTargHitLagDur = duration;
            hitres.fTargHitLagRate = lag.fTimeScale;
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
        return sub.nTargetHurtLevel + state * (sub.nTargetHurtLevel < 10 ? 10 : 100);
    }

    /// <summary>Bosses and the own hero die in their own way. The others' variants are only for the eye, so chance takes nothing from the fight's stream.</summary>
    public static int _CalcDieStateParam(int st, PlayerHitResult result)
    {
        if (result.plTarget is { } target && (target.mFps.GetS("NPCType") == "4" || target.IsSelf()))
            return BossDeath;

        return st == (int)ePlayerState.hurtback ? Rng.Range(FirstDeath, LastDeath + 1) : result.nDestStateParam;
    }

    /// <summary>Misses, critical hits, and hits that go through. Elements have none of that.</summary>
    public static int _CalcDamageType(PlayerObj? AttackerP, PlayerObj TargetP, SkillItem? psk, PlayerHitPro hitpro)
    {
        if (
            AttackerP?.mAttr?.mBattleAttr is not { } a
            || TargetP.mAttr?.mBattleAttr is not { } v
            || hitpro.mDamage.nTag != 0
            || Battle.Cur is not { } battle
        )
            return (int)eBattlePlayerDamageType.normal;
        if (Draw(battle, "DamMiss") <= v.dodge)
            return (int)eBattlePlayerDamageType.miss;

        float critical = a.crir - v.crirres;
        if (psk?.skdetail_base is { } row && Slot(AttackerP, row.skilltype) is { } slot)
            critical += slot.fCriR;
        critical = Math.Clamp(critical, 0, 1);
        float through = Math.Clamp(a.desr - v.desres, 0, 1);
        float r = Draw(battle, "DamType");
        return (int)(
            r <= critical * through ? eBattlePlayerDamageType.dcr
            : r < critical ? eBattlePlayerDamageType.critical
            : r < critical + through - critical * through ? eBattlePlayerDamageType.des
            : eBattlePlayerDamageType.normal
        );
    }

    static float Draw(Battle battle, string what)
    {
        float r = battle.mRandCache.value;
        BattleLog.LogDraw(r, what);
        return r;
    }

    /// <summary>What the attacker's unit states do for the skills of that slot.</summary>
    static PlayerUstateAttrForSkc? Slot(PlayerObj attacker, int skilltype) =>
        attacker.mUstateMgr?.mUstateAttr.arSkc is { } all && (uint)skilltype < (uint)all.Length ? all[skilltype] : null;

    public static void _CalcPlayerDamage(
        PlayerObj? AttackerP,
        PlayerObj TargetP,
        PlayerHitPro hitpro,
        SkillItem? psk,
        PlayerHitResult hit_res
    )
    {
        float attack = hitpro.mDamage.fAttackDamage;
        hit_res.fDamage = attack;
        hit_res.fDamageExtra = 0;
        if (
            attack == 0
            || AttackerP?.mAttr?.mBattleAttr is not { } a
            || TargetP.mAttr?.mBattleAttr is not { } v
            || Battle.Cur is not { } battle
        )
            return;

        var slot = psk?.skdetail is { } detail ? Slot(AttackerP, detail.skilltype) : null;

        float damage = a.atk - v.def;
        if (psk?.skattr is { } skill)
        {
            damage = damage * skill.damrate + psk.GetSkillDamageAdd();
            if (psk.skdetail is { dam_ref: > 0 } row)
                damage *= row.dam_pve / row.dam_ref;
        }
        damage *= attack;
        if (hit_res.eDamageType is (int)eBattlePlayerDamageType.dcr or (int)eBattlePlayerDamageType.critical)
            damage *= MathF.Max(a.criv - v.crivres + (slot?.fCriV ?? 0), 0);
        damage = MathF.Max(AttackerP.GetLevel(), damage);
        damage *= 0.95f + 0.1f * Draw(battle, "DamRand");

        float more = a.damaddr - v.damresist + v.damselfaddr_us + a.damaddr_us + (slot?.fDamR ?? 0);
        if (AttackerP.mUstateMgr?.mUstateAttr is { } own)
            for (int flag = 1; flag < (int)eHitResultSpecFlag.count; flag++)
                if (GameUtils.TestBit(hit_res.nSpecFlag, flag))
                    more += own.arSpecFlagAddDam[flag];
        float extra = more * damage;
        if (extra < 0)
        {
            damage = damage + extra;
            extra = 0;
        }

        // Only the first part has a limit.
        float limit = (TargetP.mUstateMgr?.mUstateAttr.fBehitDamageClampMax ?? -1) * TargetP.mAttr.GetMaxHp();
        if (limit >= 0)
            damage = MathF.Min(damage, limit);
        hit_res.fDamage = damage;
        hit_res.fDamageExtra = extra;
    }

    /// <summary>The last word before the damage is dealt: the victim's act, then triggers and unit states of both.</summary>
    public static void _CalcPlayerHitResultStageB(PlayerHitResult result)
    {
        if (result.plTarget is not { } target)
            return;

        if (target.GetBehitOverride() is { } own)
        {
            if (own.sModule == "pub")
                ScriptMgr.Instance.ScriptStaticCall(
                    "RolePubAct." + own.sFunction,
                    ScriptUtils.GetParams3(target, result, own.fps)
                );
            else
                target.ScriptCallMember(own.sFunction, ScriptUtils.GetParams2(result, own.fps));
        }
        if (result.plAttacker is not { } attacker)
            return;

        attacker.BattleDamage_HitProcStage(result, 2);
        attacker.mUstateMgr?.NotifyHitPreCalc(result);
        target.BattleDamage_BeHitProcStage(result, 2);
    }
}
