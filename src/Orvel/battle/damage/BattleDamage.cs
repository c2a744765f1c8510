namespace Orvel;

/// <summary>
/// Resolves every hit on a character. This file admits the hit and leads it through its steps: the ustates that it
/// gives (Ustates), its kind and damage (Calc, Formula), the victim's reaction (React), and what is seen and heard
/// (Feedback). Random numbers that affect the battle come from <see cref="GameMode.mRandCache"/>; taking them in
/// another order changes how the battle goes.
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
    /// victim; null if that was not touched.
    /// </summary>
    /// <returns>Null if the hit is refused at once. Otherwise the result, even if the hit does not land.</returns>
    public static PlayerHitResult? PlayerHitPlayer(
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        int nHitConfID,
        SkillStartSrcSt SkSSS,
        GameColliderBox? col_offbody,
        PlayerAttackBox? attbox
    )
    {
        if (!AttackerP.IsAlive() || !TargetP.IsAlive() || !IsInRunningBattle(TargetP))
            return null;
        if (AttackerP.GetTeam() == TargetP.GetTeam())
            return null;
        if (NewResult(AttackerP, AttackerP, TargetP, nHitConfID, attbox?.mConf?.nHitGroup ?? 0) is not { } result)
            return null;
        if (!BeginHit(result, TargetP, SkSSS))
            return result;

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
        Resolve(result, TargetP, attbox, null);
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
    /// <returns>False if the hit is refused or cannot land.</returns>
    public static bool PlayerHitByShoot(
        ShootObj ShootSM,
        PlayerObj? TargetP,
        int nHitConfID,
        SkillStartSrcSt skss,
        Node? trHit,
        ShootAttackBox? attbox
    )
    {
        if (!TargetP.IsAlive() || !IsInRunningBattle(TargetP) || ShootSM.bWaitDestroy)
            return false;

        var owner = ShootSM.Player.IsAlive() ? ShootSM.Player : null;
        if (NewResult(ShootSM, owner, TargetP, nHitConfID, attbox?.mConf?.nHitGroup ?? 0) is not { } result)
            return false;
        if (!BeginHit(result, TargetP, skss))
            return false;

        result.trHit = trHit.IsAlive() ? trHit : null;
        result.vHitPos = result.trHit?.Position ?? TargetP.GetBeHitPosByAttackBox(attbox);
        return Resolve(result, TargetP, attbox, ShootSM);
    }

    /// <summary>
    /// False when the hit cannot land, for instance because the victim is invincible, or because it lies on the ground
    /// and the hit does not reach lying characters.
    /// </summary>
    public static bool PrecalcCanHit(PlayerHitResult result)
    {
        if (result.plTarget is not { } target || result.HitPro is not { } hitpro)
            return false;
        if (target is SceneObj thing && !thing.CanBeHitBy(result.AttackerSubject))
            return false;

        bool liesOutOfReach = target.mStateMgr?.IsLieState() == true && !hitpro.mTarget.bHitLie;
        bool diesAway = target.mDieEff.IsAlive() && !target.mDieEff.CanBeHit();
        return !liesOutOfReach && !diesAway && !IsInvincible(target);
    }

    /// <summary>
    /// Whether the victim's battle runs. The attacker's battle is not checked: he may have left it before his hit
    /// lands.
    /// </summary>
    static bool IsInRunningBattle(PlayerObj target) => target.Battle is { IsRunning: true };

    /// <summary>Whether a ustate or the current act makes the character invincible.</summary>
    static bool IsInvincible(PlayerObj target) =>
        target.mUstateMgr?.mUstateAttr is { bInvincipal: true }
        || target.mStateMgr is { mStateMgrBattleAttr.invincipal: true };

    /// <summary>
    /// Whether an attack box of this hit group has already struck the victim in the attacker's present act. Each group
    /// can strike a victim only once in an act; 0 stands for no group.
    /// </summary>
    static bool HasHitWithGroup(PlayerObj? attacker, PlayerObj target, int hitGroup) =>
        attacker?.mHitRec?.HasRecForABGroup(target, hitGroup) == true;

    /// <summary>
    /// The hit property of that id, or the one by which the attacker replaces it; null if there is none.
    /// </summary>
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

    /// <summary>
    /// Creates the result of a hit. Null if there is no such hit property, or if an attack box of this group has
    /// already struck the victim.
    /// </summary>
    static PlayerHitResult? NewResult(
        GameSceneEntity subject,
        PlayerObj? attacker,
        PlayerObj target,
        int hitProID,
        int hitGroup
    )
    {
        if (FindHitPro(attacker, hitProID) is not { } hitpro || HasHitWithGroup(attacker, target, hitGroup))
            return null;

        if (BattleLog.bEnableSyncLog)
            LogHit(subject, target);
        return new()
        {
            AttackerSubject = subject,
            plAttacker = attacker,
            plTarget = target,
            HitPro = hitpro,
            nAttBoxGroup = hitGroup,
            bCanDefendCounter = hitpro.nDefendCounterType <= 0,
        };
    }

    static void LogHit(GameSceneEntity subject, PlayerObj target)
    {
        string to = $"{target.GetID()}\ntpos=[{target.GetPos()}]";
        if (subject is ShootObj shoot)
            BattleLog.LogBattle($"Hit {shoot.ShootConf?.idx}->{to},sht=[{shoot.GetPos()}]");
        else
            BattleLog.LogBattle($"Hit {(subject as PlayerObj)?.GetID()}->{to}");
    }

    /// <summary>
    /// Begins a hit, before anything is computed: gives its early ustates, and fires the triggers of both sides. If the
    /// hit cannot land, does nothing and returns false.
    /// </summary>
    static bool BeginHit(PlayerHitResult result, PlayerObj target, SkillStartSrcSt source)
    {
        if (!PrecalcCanHit(result) || result.HitPro is not { } hitpro)
            return false;

        var attacker = result.plAttacker;
        result.SkillSS = source;
        ProcHitUstate(hitpro, attacker, target, source, bIsPreProc: true, result);
        attacker?.BattleDamage_HitProcStage(result, HitStage.BeforeCalc);
        target.BattleDamage_BeHitProcStage(result, HitStage.BeforeCalc);
        return true;
    }

    /// <summary>
    /// Computes an admitted hit and carries it out; <paramref name="shoot"/> is null for the hit of an act. False when
    /// it turns out that the hit cannot land.
    /// </summary>
    static bool Resolve(PlayerHitResult result, PlayerObj target, GameColliderBox? attbox, ShootObj? shoot)
    {
        if (!CalcPlayerHitResult(attbox, ref result))
            return false;

        if (shoot != null)
            ApplyShoot(result, target, shoot);
        _CalcPlayerHitResultStageB(result);
        // Scripts may have put another victim into the result. The hit of an act then strikes that one, but the hit of
        // a projectile still strikes the original victim.
        if (shoot == null)
            PlayerHitPlayer_ProcResult(result);
        else if (result.BeHitType != eBattlePlayerBeHitType.none)
            CarryOut(result, target, shoot);
        return true;
    }

    /// <summary>
    /// Lets others change the hit before its damage is dealt: the script of the victim's act, the triggers of both
    /// characters, and the attacker's ustates.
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
