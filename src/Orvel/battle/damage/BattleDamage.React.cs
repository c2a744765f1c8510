namespace Orvel;

// How a victim takes a hit: it loses HP, turns, starts its hurt act, slips back and freezes for a moment.
public static partial class BattleDamage
{
    const int HitSlipFrames = 8;
    const int BatiSlipFrames = 5;

    /// <summary>Metres by which a launched victim is raised at once, lest it land in the same step.</summary>
    const float LiftOff = 0.1f;

    /// <summary>Carries out the computed hit of an act. False when the victim does not take it.</summary>
    public static bool PlayerHitPlayer_ProcResult(PlayerHitResult result)
    {
        if (result.BeHitType == eBattlePlayerBeHitType.none || result.plTarget is not { } target)
            return false;

        CarryOut(result, target, null);
        return true;
    }

    /// <summary>Carries out the computed hit of a projectile. Always true.</summary>
    public static bool PlayerHitByShoot_ProcResult(ShootObj ShootSM, PlayerObj TargetP, PlayerHitResult result)
    {
        CarryOut(result, TargetP, ShootSM);
        return true;
    }

    /// <summary>
    /// Applies the hit to the victim, and then does everything that follows from it. <paramref name="shoot"/> is null
    /// for the hit of an act.
    /// </summary>
    static void CarryOut(PlayerHitResult result, PlayerObj target, ShootObj? shoot)
    {
        TakeHit(result, target, shoot);
        shoot?.PostProcHitPlayer(target);
        PostProcPlayerDamage(result);
        if (IsFromNowhere(result))
            return;

        result.plAttacker?.BattleDamage_HitProcStage(result, HitStage.AfterDamage);
        target.BattleDamage_BeHitProcStage(result, HitStage.AfterDamage);
    }

    /// <summary>Takes the damage from the victim's shield and HP, and notes whether that killed it.</summary>
    public static void ProcHitDamage(PlayerObj? AttackerP, PlayerObj TargetP, PlayerHitResult result)
    {
        TargetP.DealDamage(-(result.fDamage + result.fDamageExtra), DamageReason.Hit, result);
        if (TargetP.IsHPZero)
            result.bIsDead = true;
    }

    /// <summary>Applies the hit of an act, as described at <see cref="TakeHit"/>.</summary>
    public static bool ProcPlayerDamageResult(PlayerHitResult result) =>
        result.plTarget is { } target && TakeHit(result, target, null);

    /// <summary>Applies the hit of a projectile, as described at <see cref="TakeHit"/>.</summary>
    public static bool ProcPlayerDamageResult_Shoot(ShootObj ShootSM, PlayerObj TargetP, PlayerHitResult result) =>
        TakeHit(result, TargetP, ShootSM);

    /// <summary>
    /// Deals the damage. Then gives the ustates that are due after the damage, and starts the victim's reaction and the
    /// hit lag.
    /// </summary>
    static bool TakeHit(PlayerHitResult result, PlayerObj target, ShootObj? shoot)
    {
        if (result.HitPro is not { } hitpro)
            return false;

        var rules = shoot == null ? HitRules.Act : HitRules.Shoot;
        var source = shoot == null ? result.SkillSS : shoot.mStartParam.mSkSS;
        var attacker = result.plAttacker;
        if (rules.NamesAttackerFirst && attacker != null)
            target.mTargetMgr?.SetLastAttacker(attacker);
        ProcHitDamage(attacker, target, result);
        if (!rules.NamesAttackerFirst)
            target.mTargetMgr?.SetLastAttacker(attacker);
        ProcHitUstate(hitpro, attacker, target, source, bIsPreProc: false, result);

        if (ArmourHolds(result, target))
            Withstand(result, target, rules);
        else if (rules.StopsCarriers || result.BeHitType != eBattlePlayerBeHitType.grabed)
            React(result, target, hitpro, rules);

        StartHitLag(attacker, result.fAttHitLagDur, result.fAttHitLagRate);
        if (rules.HoldsAttacker && result.fAttHitLagDur > 0 && result.fAttHitLagAnmFrame >= 0)
            attacker?.mStateMgr?.SetHitLagAnmOverride(result.fAttHitLagAnmFrame, result.fAttHitLagDur);
        StartHitLag(target, result.fTargHitLagDur, result.fTargHitLagRate);
        return true;
    }

    /// <summary>The victim goes on with its act, and slips a little at most.</summary>
    static void Withstand(PlayerHitResult result, PlayerObj target, HitRules rules)
    {
        if (rules.TurnsArmoured)
            TurnToAttack(result, target);
        if (!CanBePushedBack(target))
            return;

        if (rules.FixedSlipInArmour)
            Slip(result, target, AlongAttack(result, ClientSettings.fBatiShootSlip), BatiSlipFrames);
        else if (result.HitProSub is { fHitSlip: not 0 } sub)
            Slip(result, target, AlongAttack(result, sub.fHitSlip * ClientSettings.fBatiSlipRatio), BatiSlipFrames);
    }

    static void React(PlayerHitResult result, PlayerObj target, PlayerHitPro hitpro, HitRules rules)
    {
        TurnToAttack(result, target);
        ResetVelocityIfAsked(target, hitpro);
        if (result.HitProSub is not { } sub || target.mAttr is not { } attr)
            return;

        int state = StartHurtAct(result, target, hitpro, sub, rules);
        SlipBack(result, target, attr, sub, rules);
        if (rules.SetsPace && PlayerDef.IsPassiveState(state))
            target.GetTimeLine()?.SetStateTimeScale(sub.fPassiveTimeScale);
        if (!target.mCharCtrl.IsAlive())
            return;

        if (!IsOffGround(target))
            target.mCharCtrl.SetVelocityYZero();
        else if (rules.LiftsOff && target.mCharCtrl.isGrounded)
            target.mCharCtrl.AddMoveImmediate(new(0, LiftOff, 0), true);
    }

    static void SlipBack(PlayerHitResult result, PlayerObj target, PlayerAttr attr, PlayerHitProSub sub, HitRules rules)
    {
        bool slipsUp = rules.SlipsUpAnybody && sub.fHitSlipY != 0;
        if (!slipsUp && !CanBePushedBack(target))
            return;

        var slip = AlongAttack(result, sub.fHitSlip, sub.fHitSlipY);
        if (slip.LengthSquared() <= rules.MinSlipSquared)
            return;

        if (rules.VictimScalesSlip)
        {
            float factor = attr.fHitBackXModifier + (target.mUstateMgr?.mUstateAttr.fHitBackXRatioAdd ?? 0);
            slip = AlongAttack(result, sub.fHitSlip * factor, sub.fHitSlipY);
        }
        Slip(result, target, slip, HitSlipFrames);
    }

    /// <summary>
    /// Whether the hit has no attacker. Only scripts can make such a hit. No armour holds against it, and it pushes
    /// nobody.
    /// </summary>
    static bool IsFromNowhere(PlayerHitResult result) => result.AttackerSubject == null && result.plAttacker == null;

    /// <summary>Super armour spares the victim its hurt act, unless the hit kills.</summary>
    static bool ArmourHolds(PlayerHitResult result, PlayerObj target) =>
        result.BeHitType == eBattlePlayerBeHitType.bati && !target.IsHPZero && !IsFromNowhere(result);

    static bool IsOffGround(PlayerObj target) => target.mStateMgr?.IsOffGround() == true;

    static bool CanBePushedBack(PlayerObj target) =>
        target.mAttr is not { bNoHitBack: true } && target.mUstateMgr?.mUstateAttr is not { bNoHitBack: true };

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
    static int StartHurtAct(
        PlayerHitResult result,
        PlayerObj target,
        PlayerHitPro hitpro,
        PlayerHitProSub sub,
        HitRules rules
    )
    {
        result.nDestStateParam = _CalcHitResultStateParam(result);
        int state = PlayerDef.StateParamToState(result.nDestStateParam);
        if (state == 0 || target.mStateMgr is not { } states)
            return state;

        if (rules.ComputesLaunchAgain && !result.bIsDead && target.mAttr is { } attr)
            result.vFlySpeed = LaunchSpeed(result, target, attr, sub);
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

    /// <summary>
    /// For how many frames the victim stays helpless. Hits that it has taken lately can shorten this.
    /// </summary>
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
    /// Pushes the victim: <paramref name="slip"/> is a speed in metres a second. With
    /// <see cref="PlayerHitProSub.bHitSlipAdjustImmediate"/>, it is an offset in metres instead, by which the victim is
    /// moved at once. <paramref name="frames"/> has no effect on the push; it is only stored in the result.
    /// </summary>
    static void Slip(PlayerHitResult result, PlayerObj target, Vector3 slip, int frames)
    {
        // A character without an act is not pushed.
        if (target.GetTimeLine() == null || IsFromNowhere(result))
            return;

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

    /// <summary>Pushes the victim. The attacker is never pushed: <paramref name="vSlipAtt"/> is always zero.</summary>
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
