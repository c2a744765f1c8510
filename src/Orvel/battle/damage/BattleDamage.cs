namespace Orvel;

/// <summary>Resolves every hit on a character: whether it counts, what it does, and how it is taken and shown. What chance decides comes from the stream of the fight, always in the same order.</summary>
public static partial class BattleDamage
{
    /// <summary>A hit of an act without a box, as a wall or a grab deals it.</summary>
    public static PlayerHitResult? PlayerHitPlayer(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        int nHitConfID,
        PlayerObj? SkSSS_caster,
        int SkSSS_nSkChain,
        SkillItem? SkSSS_skit,
        int SkSSS_nStartIdGen
    ) =>
        PlayerHitPlayer(
            AttackerP,
            TargetP,
            nHitConfID,
            Source(SkSSS_caster, SkSSS_nSkChain, SkSSS_skit, SkSSS_nStartIdGen),
            null,
            null
        );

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
    ) =>
        PlayerHitPlayer(
            AttackerP,
            TargetP,
            nHitConfID,
            Source(SkSSS_caster, SkSSS_nSkChain, SkSSS_skit, SkSSS_nStartIdGen),
            col_offbody,
            attbox
        );

    static SkillStartSrcSt Source(PlayerObj? caster, int chain, SkillItem? skit, int start) =>
        new()
        {
            caster = caster,
            nSkChain = chain,
            skit = skit,
            nStartIdGen = start,
        };

    /// <summary>None for a hit that does not count at all. The collider is the part of a large victim that was touched.</summary>
    public static PlayerHitResult? PlayerHitPlayer(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        int nHitConfID,
        SkillStartSrcSt SkSSS,
        GameColliderBox? col_offbody,
        PlayerAttackBox? attbox
    )
    {
        if (!AttackerP.IsAlive() || !TargetP.IsAlive() || AttackerP.GetTeam() == TargetP.GetTeam() || !IsRunning)
            return null;
        if (FindHitPro(AttackerP, nHitConfID) is not { } hitpro)
            return null;

        int group = attbox?.mConf?.nHitGroup ?? 0;
        if (attbox.IsAlive() && AttackerP.mHitRec?.HasRecForABGroup(TargetP, group) == true)
            return null;

        if (BattleLog.bEnableSyncLog)
            BattleLog.LogBattle($"Hit {AttackerP.GetID()}->{TargetP.GetID()}\ntpos=[{TargetP.GetPos()}]");

        var result = NewResult(AttackerP, AttackerP, TargetP, hitpro, group);
        if (!PrecalcCanHit(result))
            return result;

        result.SkillSS = SkSSS;
        ProcHitUstate(hitpro, AttackerP, TargetP, SkSSS, true, result);
        AttackerP.BattleDamage_HitProcStage(result, 1);
        TargetP.BattleDamage_BeHitProcStage(result, 1);

        bool part = col_offbody.IsAlive();
        result.vHitPos = part ? col_offbody!.GetOriginPos() : TargetP.GetBeHitPosByAttackBox(attbox);
        result.trHit =
            part ? col_offbody!.mParams.compOwner?.Node
            : TargetP.mModel.IsAlive() ? TargetP.mModel.Node
            : null;
        if (!CalcPlayerHitResult(attbox, ref result))
            return result;

        _CalcPlayerHitResultStageB(result);
        if (result.eBeHitType != (int)eBattlePlayerBeHitType.none)
            PlayerHitPlayer_ProcResult(result);
        return result;
    }

    /// <summary>For scripts.</summary>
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
    ) =>
        PlayerHitByShoot(
            ShootSM,
            TargetP,
            nHitConfID,
            Source(skss_caster, skss_nSkChain, skss_skit, skss_nStartIdGen),
            trHit,
            attbox
        );

    /// <summary>False for a hit that does not count.</summary>
    public static bool PlayerHitByShoot(
        ShootObj ShootSM,
        PlayerObj? TargetP,
        int nHitConfID,
        SkillStartSrcSt skss,
        Node? trHit,
        ShootAttackBox? attbox
    )
    {
        if (!IsRunning || !TargetP.IsAlive())
            return false;

        var owner = ShootSM.Player.IsAlive() ? ShootSM.Player : null;
        if (FindHitPro(owner, nHitConfID) is not { } hitpro || ShootSM.bWaitDestroy)
            return false;

        int group = attbox?.mConf?.nHitGroup ?? 0;
        if (attbox.IsAlive() && owner?.mHitRec?.HasRecForABGroup(TargetP, group) == true)
            return false;

        if (BattleLog.bEnableSyncLog)
            BattleLog.LogBattle(
                $"Hit {ShootSM.ShootConf?.idx}->{TargetP.GetID()}\ntpos=[{TargetP.GetPos()}],sht=[{ShootSM.GetPos()}]"
            );

        var result = NewResult(ShootSM, owner, TargetP, hitpro, group);
        if (!PrecalcCanHit(result))
            return false;

        result.SkillSS = skss;
        ProcHitUstate(hitpro, owner, TargetP, skss, true, result);
        owner?.BattleDamage_HitProcStage(result, 1);
        TargetP.BattleDamage_BeHitProcStage(result, 1);

        result.trHit = trHit.IsAlive() ? trHit : null;
        result.vHitPos = result.trHit?.Position ?? TargetP.GetBeHitPosByAttackBox(attbox);
        if (!CalcPlayerHitResult(attbox, ref result))
            return false;

        TakeShootHitLag(result, ShootSM.mCurStateConf?.hitlag);
        float scale = ShootSM.mStartParam.fDamageScale;
        result.fDamage *= scale;
        result.fDamageExtra *= scale;
        _CalcPlayerHitResultStageB(result);
        if (result.eBeHitType != (int)eBattlePlayerBeHitType.none)
            PlayerHitByShoot_ProcResult(ShootSM, TargetP, result);
        return true;
    }

    static void TakeShootHitLag(PlayerHitResult result, ShootHitLagConf? lag)
    {
        if (
            lag == null
            || result.eBeHitType is not ((int)eBattlePlayerBeHitType.normalhit or (int)eBattlePlayerBeHitType.bati)
        )
            return;

        float scale = result.plTarget!.mAttr?.fHitLagTimeScale ?? 1;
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

    static bool IsRunning => Battle.Cur is { mState: (int)Battle.State.run };

    /// <summary>What the attacker has in the place of that hit.</summary>
    static PlayerHitPro? FindHitPro(PlayerObj? attacker, int id)
    {
        if (attacker.IsAlive())
            id = attacker.mReplaceMgr.TransHitPro(id);
        var found = PlayerHitProMgr.Instance().Find(id);
        if (found == null)
            LogMgr.LogWarning(LogMgr.LOG_BATTLE, $"HitPro not found:{id}");
        return found;
    }

    static PlayerHitResult NewResult(
        GameSceneEntity subject,
        PlayerObj? attacker,
        PlayerObj target,
        PlayerHitPro hitpro,
        int group
    ) =>
        new()
        {
            AttackerSubject = subject,
            plAttacker = attacker,
            plTarget = target,
            HitPro = hitpro,
            nAttBoxGroup = group,
            bCanDefendCounter = hitpro.nDefendCounterType <= 0,
        };

    /// <summary>Whoever lies, dies or cannot be hurt at all lets most hits pass.</summary>
    public static bool PrecalcCanHit(PlayerHitResult result)
    {
        if (result.plTarget is not { } target || result.HitPro is not { } hitpro)
            return false;
        if (target is SceneObj thing && !thing.CanBeHitBy(result.plAttacker))
            return false;

        return !(target.mStateMgr?.IsLieState() == true && !hitpro.mTarget.bHitLie)
            && !(target.mDieEff.IsAlive() && !target.mDieEff.CanBeHit())
            && !IsInvincible(target);
    }

    static bool IsInvincible(PlayerObj target) =>
        target.mUstateMgr?.mUstateAttr is { bInvincipal: true }
        || target.mStateMgr is { mStateMgrBattleAttr.invincipal: true };

    /// <summary>What a hit gives and sets off besides its damage. It runs before the damage is computed and once more after it was dealt; each entry belongs to one of the two.</summary>
    public static void ProcHitUstate(
        PlayerHitPro hitpro,
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        SkillStartSrcSt SkSS,
        bool bIsPreProc,
        PlayerHitResult hit_res
    )
    {
        hit_res.sUstateTip = null;
        if (TargetP?.mUstateMgr is not { } victim || Battle.Cur is not { } battle)
            return;

        var random = battle.mRandCache;
        bool armoured = hit_res.eBeHitType == (int)eBattlePlayerBeHitType.bati;
        int armour = (int)TargetP.GetBatiLevel();

        foreach (var conf in hitpro.arUstateHit)
            if (
                conf.bPreProc == bIsPreProc
                && armour < conf.nMaxTargetBati
                && !(armoured && conf.nNoBati == 1)
                && random.Probability(conf.fProb)
            )
                victim.AddUstate(Start(conf.nID, conf.fDuration, conf.fStrength, conf.nStack, SkSS));
        foreach (var conf in hitpro.arUstateSkHit)
            if (
                conf.bPreProc == bIsPreProc
                && armour < conf.nMaxTargetBati
                && !(armoured && conf.nNoBati == 1)
                && SkSS.skit?.GetHitUstate(conf.nIndex) is { } given
                && random.Probability(given.prob)
            )
                victim.AddUstate(Start(given.idx, given.dur, given.str, 1, SkSS));

        if (!AttackerP.IsAlive() || AttackerP.mUstateMgr is not { } own)
            return;

        foreach (var conf in hitpro.arUstateSelf)
            if (conf.bPreProc == bIsPreProc && !(armoured && conf.nNoBati == 1) && random.Probability(conf.fProb))
                own.AddUstate(Start(conf.nID, conf.fDuration, conf.fStrength, 1, SkSS));
        foreach (var call in hitpro.arCallScript)
            if (call.bPreProc == bIsPreProc)
                CallScript(call, AttackerP, TargetP, hit_res);
        foreach (var call in hitpro.arCallTrigger)
            if (
                call.bPreProc == bIsPreProc
                && call.nTriggerIdx != 0
                && AttackerP.mTriggerMgr?.FindNodeByIdxAttr(call.nTriggerIdx, call.nAttrType) is { } node
            )
                AttackerP.mTriggerMgr.TriggerTrigger(node, hit_res);
    }

    static UstateStartParam Start(int id, float duration, float strength, int stack, SkillStartSrcSt source) =>
        new()
        {
            nUstateID = id,
            fDuration = duration,
            fStrengthInit = strength,
            nOverlap = stack,
            nOverlapDelta = stack,
            SkSS = source,
        };

    static void CallScript(HitProCallScript call, PlayerObj attacker, PlayerObj target, PlayerHitResult result)
    {
        switch (call.sModule)
        {
            case "rolepub":
                ScriptMgr.Instance.ScriptStaticCall(
                    "RolePubAct." + call.sCall,
                    ScriptUtils.GetParams3(target, result, call.fps)
                );
                break;
            case "pub":
                ScriptMgr.Instance.ScriptStaticCall(call.sCall, ScriptUtils.GetParams3(target, result, call.fps));
                break;
            default:
                attacker.ScriptCallMember(call.sCall, ScriptUtils.GetParams2(result, call.fps));
                break;
        }
    }
}
