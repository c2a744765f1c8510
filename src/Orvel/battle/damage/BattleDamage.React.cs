namespace Orvel;

// How a victim takes a hit: it loses HP, turns, starts its hurt act, slips back and freezes for a moment.
public static partial class BattleDamage
{
    const int HitSlipFrames = 8;
    const int BatiSlipFrames = 5;

    /// <summary>Square metres; the shorter slips of an act's hit are left out.</summary>
    const float MinSlipSquared = 0.01f;

    /// <summary>Metres by which a launched victim is raised at once, lest it land in the same step.</summary>
    const float LiftOff = 0.1f;

    /// <summary>Carries out the computed hit of an act. False when the victim does not take it.</summary>
    public static bool PlayerHitPlayer_ProcResult(PlayerHitResult result)
    {
        if (result.BeHitType == eBattlePlayerBeHitType.none || result.plTarget is not { } target)
            return false;

        ProcPlayerDamageResult(result);
        PostProcPlayerDamage(result);
        if (result.plAttacker is { } attacker)
        {
            attacker.BattleDamage_HitProcStage(result, HitStage.AfterDamage);
            target.BattleDamage_BeHitProcStage(result, HitStage.AfterDamage);
        }
        return true;
    }

    /// <summary>Carries out the computed hit of a projectile. Always true.</summary>
    public static bool PlayerHitByShoot_ProcResult(ShootObj ShootSM, PlayerObj TargetP, PlayerHitResult result)
    {
        ProcPlayerDamageResult_Shoot(ShootSM, TargetP, result);
        ShootSM.PostProcHitPlayer(TargetP);
        PostProcPlayerDamage(result);
        result.plAttacker?.BattleDamage_HitProcStage(result, HitStage.AfterDamage);
        TargetP.BattleDamage_BeHitProcStage(result, HitStage.AfterDamage);
        return true;
    }

    /// <summary>Takes the damage from the victim's shield and HP, and notes whether that killed it.</summary>
    public static void ProcHitDamage(PlayerObj? AttackerP, PlayerObj TargetP, PlayerHitResult result)
    {
        TargetP.DealDamage(-(result.fDamage + result.fDamageExtra), DamageReason.Hit, result);
        if (TargetP.IsHPZero)
            result.bIsDead = true;
    }

    /// <summary>Damage, late ustates, reaction and hit lag of an act's hit.</summary>
    public static bool ProcPlayerDamageResult(PlayerHitResult result)
    {
        if (result.plTarget is not { } target || result.HitPro is not { } hitpro)
            return false;

        var attacker = result.plAttacker;
        ProcHitDamage(attacker, target, result);
        target.mTargetMgr?.SetLastAttacker(attacker);
        ProcHitUstate(hitpro, attacker, target, result.SkillSS, bIsPreProc: false, result);

        if (attacker != null && ArmourHolds(result, target))
        {
            if (CanBePushedBack(target) && result.HitProSub is { fHitSlip: not 0 } sub)
                Slip(result, target, AlongAttack(result, sub.fHitSlip * ClientSettings.fBatiSlipRatio), BatiSlipFrames);
        }
        else if (result.BeHitType != eBattlePlayerBeHitType.grabed)
            ReactToAct(result, target, hitpro);

        StartHitLag(attacker, result.fAttHitLagDur, result.fAttHitLagRate);
        if (result.fAttHitLagDur > 0 && result.fAttHitLagAnmFrame >= 0)
            attacker?.mStateMgr?.SetHitLagAnmOverride(result.fAttHitLagAnmFrame, result.fAttHitLagDur);
        StartHitLag(target, result.fTargHitLagDur, result.fTargHitLagRate);
        return true;
    }

    static void ReactToAct(PlayerHitResult result, PlayerObj target, PlayerHitPro hitpro)
    {
        TurnToAttack(result, target);
        ResetVelocityIfAsked(target, hitpro);
        if (result.HitProSub is not { } sub)
            return;

        int state = StartHurtAct(result, target, hitpro, sub);

        var slip = AlongAttack(result, sub.fHitSlip, sub.fHitSlipY);
        if (result.plAttacker != null && CanBePushedBack(target) && slip.LengthSquared() > MinSlipSquared)
            Slip(result, target, slip, HitSlipFrames);
        if (PlayerDef.IsPassiveState(state))
            target.GetTimeLine()?.SetStateTimeScale(sub.fPassiveTimeScale);
        if (!target.mCharCtrl.IsAlive())
            return;

        if (!IsOffGround(target))
            target.mCharCtrl.SetVelocityYZero();
        else if (target.mCharCtrl.isGrounded)
            target.mCharCtrl.AddMoveImmediate(new(0, LiftOff, 0), true);
    }

    /// <summary>The same for a projectile, which also makes a victim react that is holding somebody.</summary>
    public static bool ProcPlayerDamageResult_Shoot(ShootObj ShootSM, PlayerObj TargetP, PlayerHitResult result)
    {
        if (result.HitPro is not { } hitpro)
            return false;

        var owner = result.plAttacker;
        if (owner != null)
            TargetP.mTargetMgr?.SetLastAttacker(owner);
        ProcHitDamage(owner, TargetP, result);
        ProcHitUstate(hitpro, owner, TargetP, ShootSM.mStartParam.mSkSS, bIsPreProc: false, result);

        TurnToAttack(result, TargetP);
        if (!ArmourHolds(result, TargetP))
            ReactToShoot(result, TargetP, hitpro);
        else if (CanBePushedBack(TargetP))
            Slip(result, TargetP, AlongAttack(result, ClientSettings.fBatiShootSlip), BatiSlipFrames);

        StartHitLag(owner, result.fAttHitLagDur, result.fAttHitLagRate);
        StartHitLag(TargetP, result.fTargHitLagDur, result.fTargHitLagRate);
        return true;
    }

    static void ReactToShoot(PlayerHitResult result, PlayerObj target, PlayerHitPro hitpro)
    {
        if (result.HitProSub is not { } sub || target.mAttr is not { } attr)
            return;

        ResetVelocityIfAsked(target, hitpro);
        if (!result.bIsDead && _CalcHitResultStateParam(result) != 0)
            result.vFlySpeed = LaunchSpeed(result, target, attr, sub);
        StartHurtAct(result, target, hitpro, sub);

        // An upward push moves even those who cannot be pushed back.
        bool pushedBack = sub.fHitSlip != 0 && CanBePushedBack(target);
        bool pushedUp = sub.fHitSlipY != 0 && target.GetTimeLine() != null;
        if (pushedBack || pushedUp)
        {
            float factor = attr.fHitBackXModifier + (target.mUstateMgr?.mUstateAttr.fHitBackXRatioAdd ?? 0);
            Slip(result, target, AlongAttack(result, sub.fHitSlip * factor, sub.fHitSlipY), HitSlipFrames);
        }
        if (target.mCharCtrl.IsAlive() && !IsOffGround(target))
            target.mCharCtrl.SetVelocityYZero();
    }

    /// <summary>Super armour spares the victim its hurt act, unless the hit kills.</summary>
    static bool ArmourHolds(PlayerHitResult result, PlayerObj target) =>
        result.BeHitType == eBattlePlayerBeHitType.bati && !target.IsHPZero;

    static bool IsOffGround(PlayerObj target) => target.mStateMgr?.IsOffGround() == true;

    /// <summary>It is the time line of the current act that carries a slip out.</summary>
    static bool CanBePushedBack(PlayerObj target) =>
        target.GetTimeLine() != null
        && target.mAttr is not { bNoHitBack: true }
        && target.mUstateMgr?.mUstateAttr is not { bNoHitBack: true };

    static void TurnToAttack(PlayerHitResult result, PlayerObj target)
    {
        if (result.bTargetHitTurn && target.mAttr is { bFixFace: false, bNoHitTurn: false })
            target.SetFace(result.fTargetHitTurnFace);
    }

    static void ResetVelocityIfAsked(PlayerObj target, PlayerHitPro hitpro)
    {
        if (hitpro.bForceResetVelocity && target.mCharCtrl.IsAlive())
            target.mCharCtrl.ClearCurVelocity();
    }

    /// <summary>
    /// Starts the victim's hurt or death act, and returns the state that the act belongs to; 0 for none.
    /// </summary>
    static int StartHurtAct(PlayerHitResult result, PlayerObj target, PlayerHitPro hitpro, PlayerHitProSub sub)
    {
        result.nDestStateParam = _CalcHitResultStateParam(result);
        int state = PlayerDef.StateParamToState(result.nDestStateParam);
        if (state == 0 || target.mStateMgr is not { } states)
            return state;

        var start = new PlayerStateStartParam
        {
            nState = result.bIsDead ? (int)ePlayerState.dead : state,
            nStateParam = result.nDestStateParam,
            vSpeed = result.vFlySpeed,
            fRotateSpeed = sub.fHitRotateSpeed,
            fHurtFreezeFrame = HurtFreezeFrames(target, hitpro),
        };
        if (!states.SetState(start))
        {
            // The victim lacks that act: the state's first one will do.
            start.SetStateAuto(start.nState);
            states.SetState(start);
        }
        return state;
    }

    /// <summary>How long the victim stays helpless: the less, the more it has been hit lately.</summary>
    static float HurtFreezeFrames(PlayerObj target, PlayerHitPro hitpro)
    {
        var ustates = target.mUstateMgr?.mUstateAttr;
        float frames = hitpro.fHurtFreeze - (ustates?.fHurtFreezeDel ?? 0) - (target.mBehitRec?.fBeHitFreezeDec ?? 0);
        float ustateFactor = 1 + (ustates?.fHurtFreezeRAdd ?? 0);
        return frames * ustateFactor * (target.mAttr?.fHitBackFreezeModifier ?? 1);
    }

    static void StartHitLag(PlayerObj? character, float seconds, float timeScale)
    {
        if (seconds > 0)
            character?.mActTiming?.SetHitLag(seconds, timeScale);
    }

    /// <summary>
    /// Moves the victim by <paramref name="slip"/>, at once or over so many frames, and notes that in the result.
    /// </summary>
    static void Slip(PlayerHitResult result, PlayerObj target, Vector3 slip, int frames)
    {
        if (result.HitProSub is { bHitSlipAdjustImmediate: true })
        {
            _ProcPlayerHitSlipImmediate(target, slip);
            result.vTargSlip = default;
            result.vAttSlip = default;
            result.nTargSlipF = 0;
            result.nAttSlipF = 0;
            return;
        }

        _ProcPlayerHitSlip(result.plAttacker, target, slip, frames, bPushAttacker: false, out result.vAttSlip);
        result.vTargSlip = slip;
        result.nTargSlipF = frames;
        result.nAttSlipF = frames;
    }

    /// <summary>
    /// Hands the slip to the victim's act. The attacker never slips: <paramref name="vSlipAtt"/> is zero.
    /// </summary>
    public static void _ProcPlayerHitSlip(
        PlayerObj? att,
        PlayerObj targ,
        Vector3 vSlip,
        float frame,
        bool bPushAttacker,
        out Vector3 vSlipAtt
    )
    {
        targ.GetTimeLine()?.SetHitSlip(vSlip, frame);
        vSlipAtt = default;
    }

    public static void _ProcPlayerHitSlipImmediate(PlayerObj targ, Vector3 vSlip) => targ.SetPos(targ.GetPos() + vSlip);
}
