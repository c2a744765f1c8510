namespace Orvel;

/// <summary>
/// Resolves every hit on a character. This file admits the hit and leads it through its steps: the ustates that it
/// gives (Ustates), kind and damage (Calc), the victim's reaction (React), and what is seen and heard (Feedback).
/// Chance comes from <see cref="GameMode.mRandCache"/>; the order of the draws is part of a battle's replay.
/// </summary>
public static partial class BattleDamage
{
    /// <summary>
    /// A hit without an attack box, as a wall or a grab deals it. Scripts give the source field by field.
    /// </summary>
    public static PlayerHitResult? PlayerHitPlayer(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        int nHitConfID,
        PlayerObj? SkSSS_caster,
        int SkSSS_nSkChain,
        SkillItem? SkSSS_skit,
        int SkSSS_nStartIdGen
    )
    {
        var source = SkillSource(SkSSS_caster, SkSSS_nSkChain, SkSSS_skit, SkSSS_nStartIdGen);
        return PlayerHitPlayer(AttackerP, TargetP, nHitConfID, source, null, null);
    }

    /// <summary>The hit of an attack box, with the source given field by field.</summary>
    public static PlayerHitResult? PlayerHitPlayer(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        int nHitConfID,
        PlayerObj? SkSSS_caster,
        int SkSSS_nSkChain,
        SkillItem? SkSSS_skit,
        int SkSSS_nStartIdGen,
        GameColliderBox? col_offbody,
        PlayerAttackBox? attbox
    )
    {
        var source = SkillSource(SkSSS_caster, SkSSS_nSkChain, SkSSS_skit, SkSSS_nStartIdGen);
        return PlayerHitPlayer(AttackerP, TargetP, nHitConfID, source, col_offbody, attbox);
    }

    /// <summary>
    /// The hit of one character's act on another. <paramref name="col_offbody"/> is the extra hit box of a large
    /// victim, when that was touched.
    /// </summary>
    /// <returns>Null when the hit is refused outright; else its result, which may say that it was not taken.</returns>
    public static PlayerHitResult? PlayerHitPlayer(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        int nHitConfID,
        SkillStartSrcSt SkSSS,
        GameColliderBox? col_offbody,
        PlayerAttackBox? attbox
    )
    {
        if (!IsBattleRunning || !AttackerP.IsAlive() || !TargetP.IsAlive())
            return null;
        if (AttackerP.GetTeam() == TargetP.GetTeam())
            return null;
        if (FindHitPro(AttackerP, nHitConfID) is not { } hitpro)
            return null;

        int hitGroup = attbox?.mConf?.nHitGroup ?? 0;
        if (attbox.IsAlive() && HasHitWithGroup(AttackerP, TargetP, hitGroup))
            return null;

        if (BattleLog.bEnableSyncLog)
            BattleLog.LogBattle($"Hit {AttackerP.GetID()}->{TargetP.GetID()}\ntpos=[{TargetP.GetPos()}]");

        var result = NewResult(AttackerP, AttackerP, TargetP, hitpro, hitGroup);
        if (!PrecalcCanHit(result))
            return result;

        BeginHit(result, TargetP, hitpro, SkSSS);
        if (col_offbody.IsAlive())
        {
            result.vHitPos = col_offbody.GetOriginPos();
            result.trHit = col_offbody.mParams.compOwner?.Node;
        }
        else
        {
            result.vHitPos = TargetP.GetBeHitPosByAttackBox(attbox);
            result.trHit = TargetP.mModel.IsAlive() ? TargetP.mModel.Node : null;
        }
        if (!CalcPlayerHitResult(attbox, ref result))
            return result;

        _CalcPlayerHitResultStageB(result);
        if (result.BeHitType != eBattlePlayerBeHitType.none)
            PlayerHitPlayer_ProcResult(result);
        return result;
    }

    /// <summary>The hit of a projectile, with the source given field by field.</summary>
    public static bool PlayerHitByShoot(
        ShootObj ShootSM,
        PlayerObj? TargetP,
        int nHitConfID,
        PlayerObj? skss_caster,
        int skss_nSkChain,
        SkillItem? skss_skit,
        int skss_nStartIdGen,
        Node? trHit,
        ShootAttackBox? attbox
    )
    {
        var source = SkillSource(skss_caster, skss_nSkChain, skss_skit, skss_nStartIdGen);
        return PlayerHitByShoot(ShootSM, TargetP, nHitConfID, source, trHit, attbox);
    }

    /// <summary>The hit of a projectile, whose owner may be gone.</summary>
    /// <returns>False when the hit is refused.</returns>
    public static bool PlayerHitByShoot(
        ShootObj ShootSM,
        PlayerObj? TargetP,
        int nHitConfID,
        SkillStartSrcSt skss,
        Node? trHit,
        ShootAttackBox? attbox
    )
    {
        if (!IsBattleRunning || !TargetP.IsAlive())
            return false;

        var owner = ShootSM.Player.IsAlive() ? ShootSM.Player : null;
        if (FindHitPro(owner, nHitConfID) is not { } hitpro || ShootSM.bWaitDestroy)
            return false;

        int hitGroup = attbox?.mConf?.nHitGroup ?? 0;
        if (attbox.IsAlive() && HasHitWithGroup(owner, TargetP, hitGroup))
            return false;

        if (BattleLog.bEnableSyncLog)
            BattleLog.LogBattle(
                $"Hit {ShootSM.ShootConf?.idx}->{TargetP.GetID()}\ntpos=[{TargetP.GetPos()}],sht=[{ShootSM.GetPos()}]"
            );

        var result = NewResult(ShootSM, owner, TargetP, hitpro, hitGroup);
        if (!PrecalcCanHit(result))
            return false;

        BeginHit(result, TargetP, hitpro, skss);
        result.trHit = trHit.IsAlive() ? trHit : null;
        result.vHitPos = result.trHit?.Position ?? TargetP.GetBeHitPosByAttackBox(attbox);
        if (!CalcPlayerHitResult(attbox, ref result))
            return false;

        CalcShootHitLag(result, TargetP, ShootSM.mCurStateConf?.hitlag);
        result.fDamage *= ShootSM.mStartParam.fDamageScale;
        result.fDamageExtra *= ShootSM.mStartParam.fDamageScale;
        _CalcPlayerHitResultStageB(result);
        if (result.BeHitType != eBattlePlayerBeHitType.none)
            PlayerHitByShoot_ProcResult(ShootSM, TargetP, result);
        return true;
    }

    /// <summary>False when the hit passes the victim by: it lies, dies or is invincible.</summary>
    public static bool PrecalcCanHit(PlayerHitResult result)
    {
        if (result.plTarget is not { } target || result.HitPro is not { } hitpro)
            return false;
        if (target is SceneObj thing && !thing.CanBeHitBy(result.plAttacker))
            return false;

        bool liesOutOfReach = target.mStateMgr?.IsLieState() == true && !hitpro.mTarget.bHitLie;
        bool diesAway = target.mDieEff.IsAlive() && !target.mDieEff.CanBeHit();
        return !liesOutOfReach && !diesAway && !IsInvincible(target);
    }

    static bool IsBattleRunning => Battle.Cur is { IsRunning: true };

    /// <summary>By a ustate or by its act.</summary>
    static bool IsInvincible(PlayerObj target) =>
        target.mUstateMgr?.mUstateAttr is { bInvincipal: true }
        || target.mStateMgr is { mStateMgrBattleAttr.invincipal: true };

    /// <summary>The attack boxes of one hit group strike a victim only once in an act.</summary>
    static bool HasHitWithGroup(PlayerObj? attacker, PlayerObj target, int hitGroup) =>
        attacker?.mHitRec?.HasRecForABGroup(target, hitGroup) == true;

    /// <summary>The hit property of that id, or the one that the attacker has in its place.</summary>
    static PlayerHitPro? FindHitPro(PlayerObj? attacker, int id)
    {
        if (attacker.IsAlive())
            id = attacker.mReplaceMgr.TransHitPro(id);

        var hitpro = PlayerHitProMgr.Instance().Find(id);
        if (hitpro == null)
            LogMgr.LogOnce(LogMgr.LOG_BATTLE, $"HitPro not found:{id}");
        return hitpro;
    }

    static SkillStartSrcSt SkillSource(PlayerObj? caster, int chain, SkillItem? skill, int startId) =>
        new()
        {
            caster = caster,
            nSkChain = chain,
            skit = skill,
            nStartIdGen = startId,
        };

    static PlayerHitResult NewResult(
        GameSceneEntity subject,
        PlayerObj? attacker,
        PlayerObj target,
        PlayerHitPro hitpro,
        int hitGroup
    ) =>
        new()
        {
            AttackerSubject = subject,
            plAttacker = attacker,
            plTarget = target,
            HitPro = hitpro,
            nAttBoxGroup = hitGroup,
            bCanDefendCounter = hitpro.nDefendCounterType <= 0,
        };

    /// <summary>
    /// The hit is admitted: its early ustates and the triggers of both sides come before anything is computed.
    /// </summary>
    static void BeginHit(PlayerHitResult result, PlayerObj target, PlayerHitPro hitpro, SkillStartSrcSt source)
    {
        var attacker = result.plAttacker;
        result.SkillSS = source;
        ProcHitUstate(hitpro, attacker, target, source, bIsPreProc: true, result);
        attacker?.BattleDamage_HitProcStage(result, HitStage.BeforeCalc);
        target.BattleDamage_BeHitProcStage(result, HitStage.BeforeCalc);
    }

    /// <summary>
    /// The last word before the damage is dealt: the script of the victim's act, then the triggers and ustates of both.
    /// </summary>
    public static void _CalcPlayerHitResultStageB(PlayerHitResult result)
    {
        if (result.plTarget is not { } target)
            return;

        if (target.GetBehitOverride() is { } script)
        {
            if (script.sModule == "pub")
                CallWithVictim(SharedActScripts + script.sFunction, target, result, script.fps);
            else
                target.ScriptCallMember(script.sFunction, ScriptUtils.GetParams2(result, script.fps));
        }
        if (result.plAttacker is not { } attacker)
            return;

        attacker.BattleDamage_HitProcStage(result, HitStage.BeforeDamage);
        attacker.mUstateMgr?.NotifyHitPreCalc(result);
        target.BattleDamage_BeHitProcStage(result, HitStage.BeforeDamage);
    }

    /// <summary>The next value of the battle's random stream, from 0 to 1.</summary>
    static float Draw(Battle battle, string purpose)
    {
        float value = battle.mRandCache.value;
        BattleLog.LogDraw(value, purpose);
        return value;
    }
}
