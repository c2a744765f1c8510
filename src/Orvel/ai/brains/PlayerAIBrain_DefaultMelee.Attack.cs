namespace Orvel;

// Whether, when and with which act the brain attacks.
public sealed partial class PlayerAIBrain_DefaultMelee
{
    /// <summary>Tries to queue an attack, and returns whether it did.</summary>
    bool _TryAttack()
    {
        if (!mPlayer.IsAlive())
            return false;

        var attack = _RandomAttackParam();
        int act = attack.nActParam;
        if (act <= 0 || mPlayer.mUstateMgr?.mUstateAttr is { bLockInputAttack: true })
            return false;

        ref readonly var before = ref mParam!.mPreAttackParam;
        if (AIUtil.Probability(before.AbortProb))
        {
            Decide("attack break");
            WaitThen(Hesitation, "Alarm");
            return false;
        }
        if (Target is not { } target)
        {
            Decide("no target");
            PushActionWait(Hesitation);
            return false;
        }
        if (!AIUtil.PlayerInAttackRange(mPlayer, target, attack.AttackDist.v1, attack.AttackDist.v2))
            return false;

        if (mPlayer.mStateMgr?.HasStateForParam(act) != true)
        {
            Decide("no attack act:" + act);
            PushActionWait(Hesitation);
            return false;
        }
        SetPhase(eState.attack);
        Decide("attack");
        PushActionTurnToTarget();
        if (AIUtil.Probability(before.WaitProb))
            PushActionWait(before.WaitTime);
        PushActionAttack(act, 0);
        PushActionState("Alarm");
        ChangeFury(attack.fDecFury);
        mPlayer.SetCountDown(act, attack.fCD);
        return true;
    }

    /// <summary>
    /// The special attack if it is due, else an ordinary one, picked at random by weight. If no attack is possible, the
    /// result has the act 0.
    /// </summary>
    AIParam.AttackParam _RandomAttackParam()
    {
        if (DrawsSpecialAttack())
            return mParam!.mPreSpecAttackParam.AttParam;

        var slots = mParam!.arAttParam;
        Span<float> weights = stackalloc float[slots.Length];
        float sum = 0;
        for (int i = 0; i < slots.Length; i++)
        {
            weights[i] = _IsAttParamOK(slots[i]) ? slots[i].fProb : 0;
            sum += weights[i];
        }
        if (sum <= 0)
            return default;

        float drawn = sum * Rng.Value;
        float reached = 0;
        for (int i = 0; i < slots.Length; i++)
        {
            reached += weights[i];
            if (weights[i] > 0 && reached >= drawn)
                return slots[i];
        }
        return default;
    }

    bool DrawsSpecialAttack()
    {
        ref readonly var special = ref mParam!.mPreSpecAttackParam;
        if (Fury < special.fReqFury || !_IsAttParamOK(special.AttParam))
            return false;
        if (!AIUtil.Probability(special.AttParam.fProb))
            return false;

        return mPlayer!.GetHPR() <= special.fHPRatio;
    }

    bool _IsAttParamOK(in AIParam.AttackParam slot)
    {
        if (slot.fProb <= 0 || mPlayer!.GetCountDown(slot.nActParam) > 0)
            return false;

        return Target is not { } target
            || AIUtil.PlayerInAttackRange(mPlayer, target, slot.AttackDist.v1, slot.AttackDist.v2);
    }

    float Fury => mPlayer?.mAttr?.fFury ?? 0;

    void ChangeFury(float by)
    {
        if (by != 0)
            mPlayer?.mAttr?.ChangeFuryBy(by);
    }

    /// <summary>Gives the character ustates if it has enough fury.</summary>
    void _ProcFuryTrigger()
    {
        ref readonly var hit = ref mParam!.mHitProcParam;
        if (hit.fTriggerFury <= 0 || Fury < hit.fTriggerFury)
            return;

        ChangeFury(hit.fTriggerDecFury);
        foreach (var ustate in hit.TriggerFuryUstate.arUs)
            mPlayer!.mUstateMgr?.AddUstate(ustate.GetUsStartParam());
    }

    /// <summary>
    /// If the hit has hurt the character, makes the attacker its target. Then it may strike back: at once, or as soon
    /// as it is no longer hurt.
    /// </summary>
    public override void OnBeHit(PlayerHitResult hit_result)
    {
        if (!IsRunning || !IsPassive)
            return;

        GoFor(hit_result.plAttacker);
        ref readonly var hit = ref mParam!.mHitProcParam;
        bool inAir = mPlayer!.mStateMgr?.IsOffGround() == true;
        if (_ProcBeHitTrigger(inAir ? hit.HitFlyInstantAttack : hit.GroundInstantAttack, forced: true))
            return;
        if (mActionQueue.Head is AIAction_Attack { IsOwed: true } || _ProcBeHitTrigger(hit.StandAttack, forced: false))
            return;
        if (!AIUtil.Probability(hit.WaitProb))
            return;

        mActionQueue.Clear();
        WaitThen(hit.WaitTime.RandValue(), "Alarm");
        mPlayer.mInput?.ClearOnce();
    }

    public override void OnPlayerStateChange(int st_old, int st_new)
    {
        if (IsRunning && st_new == (int)ePlayerState.standup)
            _ProcBeHitTrigger(mParam!.mHitProcParam.StandUpInstantAttack, forced: true);
    }

    /// <summary>May strike back, and returns whether it does.</summary>
    bool _ProcBeHitTrigger(in AIParam.AttackParam slot, bool forced)
    {
        bool lacksFury = slot.fReqFury > 0 && Fury < slot.fReqFury;
        if (!MayAct || lacksFury || mPlayer!.GetCountDown(slot.nActParam) > 0)
            return false;
        if (!AIUtil.Probability(slot.fProb))
            return false;

        ChangeFury(slot.fDecFury);
        if (slot.fCD > 0)
            mPlayer.SetCountDown(slot.nActParam, slot.fCD);
        SetPhase(eState.attack);
        mActionQueue.Clear();
        if (forced)
            PushActionAttackForce(slot.nActParam, 0);
        else
            mActionQueue.PushAction(AIAction_Attack.CreateNew(slot.nActParam, 0, nForceDo: 0, isAnswer: true));
        PushActionState("Alarm");
        mPlayer.mInput?.ClearOnce();
        // Tries to start the act within this call, without waiting for the next step.
        if (forced)
            mActionQueue.Update(fUpdateInterval);
        return true;
    }
}
