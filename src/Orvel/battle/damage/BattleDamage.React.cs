namespace Orvel;

// How a victim takes a hit: it loses life, turns, flies, slides and stops for a moment.
public static partial class BattleDamage
{
    const int HitSlipFrames = 8;
    const int BatiSlipFrames = 5;
    const float MinSlipSquared = 0.01f;
    const float Lift = 0.1f;
    const int HitReason = 0;

    public static bool PlayerHitPlayer_ProcResult(PlayerHitResult result)
    {
        if (result.eBeHitType == (int)eBattlePlayerBeHitType.none || result.plTarget is not { } target)
            return false;

        ProcPlayerDamageResult(result);
        PostProcPlayerDamage(result);
        if (result.plAttacker is not { } attacker)
            return true;

        attacker.BattleDamage_HitProcStage(result, 3);
        target.BattleDamage_BeHitProcStage(result, 3);
        return true;
    }

    public static bool PlayerHitByShoot_ProcResult(ShootObj ShootSM, PlayerObj TargetP, PlayerHitResult result)
    {
        ProcPlayerDamageResult_Shoot(ShootSM, TargetP, result);
        ShootSM.PostProcHitPlayer(TargetP);
        PostProcPlayerDamage(result);
        result.plAttacker?.BattleDamage_HitProcStage(result, 3);
        TargetP.BattleDamage_BeHitProcStage(result, 3);
        return true;
    }

    public static void ProcHitDamage(PlayerObj? AttackerP, PlayerObj TargetP, PlayerHitResult result)
    {
        TargetP.DealDamage(-(result.fDamage + result.fDamageExtra), HitReason, result);
        if (TargetP.IsHPZero)
            result.bIsDead = true;
    }

    public static bool ProcPlayerDamageResult(PlayerHitResult result)
    {
        if (result.plTarget is not { } target || result.HitPro is not { } hitpro)
            return false;

        var attacker = result.plAttacker;
        ProcHitDamage(attacker, target, result);
        target.mTargetMgr?.SetLastAttacker(attacker);
        ProcHitUstate(hitpro, attacker, target, result.SkillSS, false, result);

        // Super armour holds the victim where it is, unless the hit kills.
        if (attacker != null && result.eBeHitType == (int)eBattlePlayerBeHitType.bati && !target.IsHPZero)
        {
            if (target.GetTimeLine() != null && !NoHitBack(target) && result.HitProSub is { fHitSlip: not 0 } sub)
                Slip(
                    result,
                    target,
                    PlayerDef.Face2Dir(result.nAttackFace) * (sub.fHitSlip * ClientSettings.fBatiSlipRatio),
                    BatiSlipFrames
                );
        }
        else if (result.eBeHitType != (int)eBattlePlayerBeHitType.grabed)
            React(result, target, hitpro);

        if (attacker != null && result.fAttHitLagDur > 0)
        {
            attacker.mActTiming?.SetHitLag(result.fAttHitLagDur, result.fAttHitLagRate);
            if (result.fAttHitLagAnmFrame >= 0)
                attacker.mStateMgr?.SetHitLagAnmOverride(result.fAttHitLagAnmFrame, result.fAttHitLagDur);
        }
        if (result.fTargHitLagDur > 0)
            target.mActTiming?.SetHitLag(result.fTargHitLagDur, result.fTargHitLagRate);
        return true;
    }

    static void React(PlayerHitResult result, PlayerObj target, PlayerHitPro hitpro)
    {
        Turn(result, target);
        if (hitpro.bForceResetVelocity && target.mCharCtrl.IsAlive())
            target.mCharCtrl.ClearCurVelocity();
        if (result.HitProSub is not { } sub)
            return;

        int state = StartReaction(result, target, sub);

        if (result.plAttacker != null && !NoHitBack(target) && target.GetTimeLine() != null)
        {
            var slip = PlayerDef.Face2Dir(result.nAttackFace) * sub.fHitSlip + new Vector3(0, sub.fHitSlipY, 0);
            if (slip.LengthSquared() > MinSlipSquared)
                Slip(result, target, slip, HitSlipFrames);
        }
        if (PlayerDef.IsPassiveState(state))
            target.GetTimeLine()?.SetStateTimeScale(sub.fPassiveTimeScale);
        if (!target.mCharCtrl.IsAlive())
            return;

        if (target.mStateMgr?.IsOffGround() != true)
            target.mCharCtrl.SetVelocityYZero();
        else if (target.mCharCtrl.isGrounded)
            target.mCharCtrl.AddMoveImmediate(new(0, Lift, 0), true);
    }

    /// <summary>A projectile can also be taken by who holds somebody; it has less to say about how its victim moves.</summary>
    public static bool ProcPlayerDamageResult_Shoot(ShootObj ShootSM, PlayerObj TargetP, PlayerHitResult result)
    {
        if (result.HitPro is not { } hitpro)
            return false;

        var owner = result.plAttacker;
        if (owner != null)
            TargetP.mTargetMgr?.SetLastAttacker(owner);
        ProcHitDamage(owner, TargetP, result);
        ProcHitUstate(hitpro, owner, TargetP, ShootSM.mStartParam.mSkSS, false, result);
        Turn(result, TargetP);
        if (result.eBeHitType != (int)eBattlePlayerBeHitType.bati || TargetP.IsHPZero)
            React_Shoot(result, TargetP, hitpro);
        else if (!NoHitBack(TargetP) && TargetP.GetTimeLine() != null)
            Slip(
                result,
                TargetP,
                PlayerDef.Face2Dir(result.nAttackFace) * ClientSettings.fBatiShootSlip,
                BatiSlipFrames
            );

        if (owner != null && result.fAttHitLagDur > 0)
            owner.mActTiming?.SetHitLag(result.fAttHitLagDur, result.fAttHitLagRate);
        if (result.fTargHitLagDur > 0)
            TargetP.mActTiming?.SetHitLag(result.fTargHitLagDur, result.fTargHitLagRate);
        return true;
    }

    static void React_Shoot(PlayerHitResult result, PlayerObj target, PlayerHitPro hitpro)
    {
        if (result.HitProSub is not { } sub || target.mAttr is not { } attr)
            return;

        if (hitpro.bForceResetVelocity && target.mCharCtrl.IsAlive())
            target.mCharCtrl.ClearCurVelocity();
        if (!result.bIsDead && _CalcHitResultStateParam(result) != 0)
            result.vFlySpeed = FlySpeed(result, target, attr, sub);
        StartReaction(result, target, sub);
        if (((sub.fHitSlip != 0 && !NoHitBack(target)) || sub.fHitSlipY != 0) && target.GetTimeLine() != null)
        {
            float back =
                sub.fHitSlip * (attr.fHitBackXModifier + (target.mUstateMgr?.mUstateAttr.fHitBackXRatioAdd ?? 0));
            Slip(
                result,
                target,
                PlayerDef.Face2Dir(result.nAttackFace) * back + new Vector3(0, sub.fHitSlipY, 0),
                HitSlipFrames
            );
        }
        if (target.mCharCtrl.IsAlive() && target.mStateMgr?.IsOffGround() != true)
            target.mCharCtrl.SetVelocityYZero();
    }

    static void Turn(PlayerHitResult result, PlayerObj target)
    {
        if (result.bTargetHitTurn && target.mAttr is { bFixFace: false, bNoHitTurn: false })
            target.SetFace(result.fTargetHitTurnFace);
    }

    /// <summary>Puts the victim into the state of the hit, or of its death, and returns the one that was wanted.</summary>
    static int StartReaction(PlayerHitResult result, PlayerObj target, PlayerHitProSub sub)
    {
        result.nDestStateParam = _CalcHitResultStateParam(result);
        int state = PlayerDef.StateParamToState(result.nDestStateParam);
        if (state == 0 || target.mStateMgr is not { } states)
            return state;

        var ustates = target.mUstateMgr?.mUstateAttr;
        var start = new PlayerStateStartParam
        {
            nState = result.bIsDead ? (int)ePlayerState.dead : state,
            nStateParam = result.nDestStateParam,
            vSpeed = result.vFlySpeed,
            fRotateSpeed = sub.fHitRotateSpeed,
            fHurtFreezeFrame =
                (result.HitPro!.fHurtFreeze - (ustates?.fHurtFreezeDel ?? 0) - (target.mBehitRec?.fBeHitFreezeDec ?? 0))
                * ((ustates?.fHurtFreezeRAdd ?? 0) + 1)
                * (target.mAttr?.fHitBackFreezeModifier ?? 1),
        };
        if (states.SetState(start))
            return state;

        start.SetStateAuto(start.nState);
        states.SetState(start);
        return state;
    }

    static bool NoHitBack(PlayerObj target) =>
        target.mAttr is { bNoHitBack: true } || target.mUstateMgr?.mUstateAttr is { bNoHitBack: true };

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
        _ProcPlayerHitSlip(result.plAttacker, target, slip, frames, false, out var back);
        result.vTargSlip = slip;
        result.vAttSlip = back;
        result.nTargSlipF = frames;
        result.nAttSlipF = frames;
    }

    /// <summary>The attacker stays where it is.</summary>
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
