namespace Orvel;

// Entering a state can run clusters and scripts, which may change the state again. The rest of the first entry is then
// skipped.
public sealed partial class ShootObj
{
    int nStateEntries;

    /// <summary>
    /// The value of <see cref="nStateEntries"/> when attack boxes, force fields and rays were last stepped. It differs
    /// in the first step of a state.
    /// </summary>
    int nSteppedEntry;

    /// <summary>
    /// Set while the cluster for the end of the motion runs, up to its first change of state. The time triggers of the
    /// step are still to come then.
    /// </summary>
    bool isEndingByTime;

    /// <summary>Enters the state of this id. If there is none, the projectile ends with its next step.</summary>
    public void ChangeState(int id)
    {
        if (ShootConf is not { } conf || _ChangedByLastTriggers())
            return;

        int entry = ++nStateEntries;
        // Switches the boxes off, so that the boxes of the new state also hit characters that they already touch. The
        // exception is a hit by a box that starts the same state again: the box would hit the character in every step.
        if (mLastHitBoxConf == null || id != GetState())
            mAttBoxMgr?.SetCurAttackBox([], 0);
        mCurStateConf = null;
        foreach (var candidate in conf.arShootState)
        {
            if (candidate.id != id)
                continue;

            mCurStateConf = candidate;
            break;
        }
        if (mCurStateConf is not { } state)
            return;

        if (BattleLog.bEnableSyncLog)
            Log($"St={id}");
        fCurFrame = fLastFrame = 0;
        mHitHist.Clear();
        mHitShootHist.Clear();
        if (state.target is { } rule)
            _Aim(rule);

        if (!_CreateShootObjMotion(state.motion) && state.Action_MotionFail is { } fail && !ExecuteActionList(fail))
        {
            DeactivateWaitDestroy();
            return;
        }
        if (entry != nStateEntries)
            return;

        _ChangeFlyEffect(state, state.bEffectRestart);
        foreach (var trigger in state.arTimeTrigger)
        {
            if (trigger.frame == 0)
                ExecuteActionList(trigger.ActionClust);
            if (entry != nStateEntries)
                return;
        }
    }

    /// <summary>
    /// If the end of the motion changes the state, runs the time triggers of the step first, which would be lost with
    /// the old state. Returns whether one of them has changed the state itself.
    /// </summary>
    bool _ChangedByLastTriggers()
    {
        if (!isEndingByTime)
            return false;

        isEndingByTime = false;
        int entry = nStateEntries;
        _ProcTimeTriggers();
        return entry != nStateEntries;
    }

    void _Aim(ShootTargetConf rule)
    {
        mTarget.SetTargetByComponentAndOffset(
            rule.sTargetType switch
            {
                "owner" => Player,
                "ownerlasthit" => Owner?.mTargetMgr?.GetLastHitPlayer(),
                "scanresult" => mTargetMgr?.GetDefaultTarget(),
                _ => mStartParam.compTarget,
            },
            rule.vOffset,
            rule.bOffsetToFace
        );
        mTarget.bGround = rule.bGround;
        if (mTarget.IsAlive)
            return;

        if (mStartParam.HasPoint)
            mTarget.SetNamedPos(mStartParam.vTargetPos);
        else if (rule.bEnableNoTargetOffset)
            mTarget.SetTargetByGlobalPos(TransformPoint(rule.vNoTargetOffset));
    }

    /// <summary>
    /// One step of the battle. If the motion ends the projectile, the rest of the step is still carried out.
    /// </summary>
    public void OnUpdateLogic(float dt)
    {
        fTime += dt;
        if (bWaitDestroy)
            return;

        mTimeCtrl.Update(dt);
        mCountDown.DoUpdate(dt);
        fLastFrame = fCurFrame;
        fCurFrame += mTimeCtrl.m_TimeDeltaOutput * PlayerDef.PLAYER_ANM_FPS;
        if (mCurStateConf == null)
        {
            DeactivateWaitDestroy();
            return;
        }
        _UpdateMotionAndPos(fLastFrame, fCurFrame, dt);
        int entry = nStateEntries;
        _ProcAttackBox();
        _ProcForceF();
        _ProcRaycast();
        nSteppedEntry = entry;
        _ProcTimeTriggers();
        _CallScriptAgain(dt);
        if (mCurStateConf is { bUpdateAudioPos: true })
            GameAudioMgr.Instance.MoveByCaller(lAudioCaller, GetPos());
        mScrObj?.Update(dt);
        if (BattleLog.bEnablePerframeLog)
            Log("Upd");
    }

    /// <summary>
    /// Whether the current frame lies in the span, or the step has jumped over the whole span. The first step of a state
    /// also jumps over a span that begins at frame 0, but not over one from 0 to 0, which stands for no span at all.
    /// </summary>
    bool IsDue(float start, float end)
    {
        bool isFirstStep = nSteppedEntry != nStateEntries;
        var step = isFirstStep && end > 0 ? Step with { Last = -1 } : Step;
        return step.CurInOrOver(start, end);
    }

    FrameStep Step => new(fLastFrame, fCurFrame);

    void _ProcTimeTriggers()
    {
        for (int i = 0; i < mCurStateConf?.arTimeTrigger.Length; i++)
        {
            var trigger = mCurStateConf.arTimeTrigger[i];
            if (Step.HasAfterLast(trigger.frame))
                ExecuteActionList(trigger.ActionClust);
        }
    }

    void _ProcForceF()
    {
        if (Battle?.mForceFieldMgr is not { } fields || mCurStateConf is not { } state)
            return;

        foreach (var field in state.arForceField)
            if (IsDue(field.fStartFrame, field.fEndFrame))
                fields.CreateForceField(this, field.ffconf, Player);
    }

    void _ProcRaycast()
    {
        for (int i = 0; i < mCurStateConf?.arRaycast.Length; i++)
        {
            var conf = mCurStateConf.arRaycast[i];
            if (!IsDue(conf.fStartFrame, conf.fEndFrame))
                continue;

            var probe = conf.mRaycastConf;
            Vector3 way = TransformDir(probe.vDir);
            Vector3 back = probe.bDoubleDirection ? way * probe.fMaxDist : default;
            float reach = probe.bDoubleDirection ? 2 * probe.fMaxDist : probe.fMaxDist;
            if (!GameSceneEnvironment.GroundRaycast(GetPos() - back, way, reach, out var hit))
                continue;

            if (conf.bSnapToHit)
                SetPos(hit.Point);
            if (ExecuteActionList(conf.ActionClust))
                continue;

            DeactivateWaitDestroy();
            return;
        }
    }

    void _CallScriptAgain(float dt)
    {
        if (mCurStateConf is not { fRepeatCallScriptInterval: > 0 and var interval, RepeatCallScript: var call })
            return;

        mLastRepeatCallScriptEllaps += dt;
        if (mLastRepeatCallScriptEllaps <= interval)
            return;

        mLastRepeatCallScriptEllaps -= interval;
        if (!string.IsNullOrEmpty(call.func))
            ScriptMgr.Instance.ScriptStaticCall(call.func, ScriptUtils.GetParams3(this, call.fps, interval));
    }
}
