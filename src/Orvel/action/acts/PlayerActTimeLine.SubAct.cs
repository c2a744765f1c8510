namespace Orvel;

// The parts of an act: what they play, how they move the character, and when they end.
public sealed partial class PlayerActTimeLine
{
    /// <summary>
    /// Once a looping clip has come to this frame, counted over all its loops, it stays at its last frame.
    /// </summary>
    const float LastLoopingFrame = 9999;

    const float LeastLoggedMoveSquared = 0.000001f;

    /// <summary>
    /// Whether the current sub-act has been stepped before. A teleport moves the character in a step that begins at
    /// frame 0. If the first step has no length, the second step begins at frame 0 as well, but must not move the
    /// character again.
    /// </summary>
    bool motionHasBegun;

    /// <summary>Starts a sub-act; an index past the end starts the last one again.</summary>
    /// <param name="before">The sub-act that has ended; null when the act begins or jumps.</param>
    void _StartSubAnm(int index, PlayerSubActConf? before = null)
    {
        nSubActIndex = Math.Min(index, Math.Max(Act.arSubAct.Length - 1, 0));
        if (GetSubActConf() is not { } sub)
            return;

        var anm = _GetAnmConfFromSubAct(sub);
        _Show(anm, anm.fAnmClipStartFrame);
        var rootMotion = mPlayer.mModel.IsAlive() ? mPlayer.mModel.mRootMotion : null;
        if (anm.sAnmClip != "")
            rootMotion?.ForceUpdateAtAnmStart(anm.sAnmClip, anm.fAnmClipStartFrame);
        if (sub.mScriptCallStart is { } call)
        {
            int exitsBefore = exits;
            mPlayer.ActScriptCall(call, out _);
            if (exits != exitsBefore)
                return;
        }

        // A step that ran from the previous sub-act into this one has already fired this one's events up to fCurFrame.
        // They must not fire again. But if the previous sub-act was over before the step began, the act is repeating.
        // Then all events of this sub-act fire again.
        bool followsOn =
            before is { bStopAtFrameEnd: true } && fLastFrame < before.fEndFrame && sub.fStartFrame >= before.fEndFrame;
        firedFrame = followsOn ? MathF.Max(firedFrame, fCurFrame) : sub.fStartFrame;
        fLastFrame = fCurFrame = sub.fStartFrame;
        motionHasBegun = false;
        if (rootMotion != null)
            rootMotion.bApplyMotion = sub.eMoveMode != ePlayerSubActMoveMode.grav_fly;
        if (sub.eMoveMode == ePlayerSubActMoveMode.fly)
            mPlayer.mCharCtrl?.ClearCurVelocity();
        else if (sub.eMoveMode == ePlayerSubActMoveMode.grav_fly)
        {
            mPlayer.AddMove(mPlayer.GetFaceVector() * sub.vStartPosOffset.X + new Vector3(0, sub.vStartPosOffset.Y, 0));
            if (sub.vStartPosOffset.Y > 0)
                mPlayer.mCharCtrl?.LeaveGround();
        }
        _UpdateModelAnimationFrame(sub);
    }

    PlayerSubActAnmConf _GetAnmConfFromSubAct(PlayerSubActConf sub)
    {
        if (sub.arAnmAlt.Length == 0 || mPlayer.IsHPZero || mPlayer.mInput == null)
            return sub.mAnm;

        foreach (var anm in sub.arAnmAlt)
            if (_ConditionHolds(anm))
                return anm;
        return sub.mAnm;
    }

    bool _ConditionHolds(PlayerSubActAnmConf anm) =>
        anm.sCondition switch
        {
            "Move" => Flags.moving,
            "Random" => fRandom < anm.fConditionValue,
            _ => false,
        };

    void _UpdateModelAnimationFrame(PlayerSubActConf sub)
    {
        var anm = _GetAnmConfFromSubAct(sub);
        _Show(anm, _ClipFrame(anm, fCurFrame - sub.fStartFrame));
    }

    /// <summary>
    /// The clip's frame after <paramref name="played"/> frames of the sub-act. Past its end, the clip loops or stays on
    /// its last frame.
    /// </summary>
    static float _ClipFrame(PlayerSubActAnmConf anm, float played)
    {
        float start = anm.fAnmClipStartFrame;
        float end = anm.fAnmClipEndFrame;
        if (start == end)
            return start;

        float frame = start + played * anm.fAnmClipSpeed;
        if (frame <= end)
            return frame;

        float length = end - start;
        bool loops = anm.bAnmLoop && frame < LastLoopingFrame && length > 0;
        return loops ? frame - length * MathF.Ceiling((frame - end) / length) : end;
    }

    void _Show(PlayerSubActAnmConf anm, float frame)
    {
        mStateMgr.sCurAnmName = anm.sAnmClip;
        mStateMgr.fCurAnmFrame = frame;
        mStateMgr.sCurWeaponAnmName = anm.sWeaponClip;
    }

    void _UpdateSubAnm(PlayerSubActConf sub, float dt)
    {
        Vector3 way = default;
        Vector3 scriptWay = default;
        bool isDone = motionHasBegun && sub.mMotion is PlayerStateActMotion_Teleport;
        float from = fLastFrame - sub.fStartFrame;
        if (!isDone && sub.mMotion?.calcDeltaMove(from, fCurFrame - sub.fStartFrame, out way) == true)
            way = mPlayer.TransformDir(way);
        motionHasBegun = true;
        if (mScriptMotion != null)
        {
            float fps = PlayerDef.PLAYER_ANM_FPS;
            if (!mScriptMotion.calcDeltaMove(fLastScriptMotionTime * fps, fCurScriptMotionTime * fps, out scriptWay))
                mScriptMotion = null;
            fLastScriptMotionTime = fCurScriptMotionTime;
            fCurScriptMotionTime += dt;
        }
        if (BattleLog.bEnableSyncLog)
        {
            if (way.LengthSquared() > LeastLoggedMoveSquared)
                BattleLog.LogPMove(mPlayer.GetID(), way, "SubStateMotion");
            if (scriptWay.LengthSquared() > LeastLoggedMoveSquared)
                BattleLog.LogPMove(mPlayer.GetID(), scriptWay, "ScriptMotion");
        }
        mPlayer.AddMove(way + scriptWay);
        _UpdateModelAnimationFrame(sub);
    }

    bool _CheckSubActEnd(PlayerSubActConf sub)
    {
        if (fCurFrame >= sub.fEndFrame)
        {
            if (sub.bStopAtFrameEnd)
                return true;

            fCurFrame = sub.fEndFrame;
        }
        if (mPlayer.mCharCtrl is { } body)
        {
            if ((sub.bStopOnGroundAndFall || sub.bStopOnGround) && body.IsStanding)
                return true;
            if (sub.bStopOnFall && body.vVelocity.Y < 0)
                return true;
        }
        if (sub.bStopOnScriptMotionEnd && mScriptMotion == null)
            return true;

        return sub.nStopOnUstateEnd != 0 && mPlayer.mUstateMgr?.UstateExist(sub.nStopOnUstateEnd) == false;
    }

    /// <summary>Whether the sub-act is shorter than its first step, and so would end without its teleport.</summary>
    bool _HasMissedTeleport(PlayerSubActConf sub) =>
        !motionHasBegun
        && sub is { bStopAtFrameEnd: true, mMotion: PlayerStateActMotion_Teleport }
        && fCurFrame >= sub.fEndFrame;

    void _EndSubAct(PlayerSubActConf sub)
    {
        if (sub.bEndTurn)
            mPlayer.SetFace(PlayerDef.NegativeFace(MathF.Truncate(mPlayer.GetFace())));
        nSubActIndex++;
        if (nSubActIndex < Act.arSubAct.Length)
        {
            _StartSubAnm(nSubActIndex, sub);
            return;
        }
        mOwnerState.OnTimelineEnd();
        // If the state has started another act on this time line, that act's sub-act stays the current one.
        if (GetSubActConf() == null)
            nSubActIndex = 0;
    }

    /// <summary>
    /// Called when the character lands. If the current sub-act waits for the ground, starts the next one, which may
    /// bounce the character up again.
    /// </summary>
    public void NotifyHitGround(object? collision, Vector3 vOldVelocity, out bool bRebounce, out Vector3 vRebounceVel)
    {
        bRebounce = false;
        vRebounceVel = default;
        if (GetSubActConf() is not { } old || (!old.bStopOnGround && !old.bStopOnGroundAndFall))
            return;

        _StartSubAnm(nSubActIndex + 1, old);

        float fall = -vOldVelocity.Y;
        if (GetSubActConf()?.mBounce is not { } bounce || fall < bounce.fSpeedYShreshold)
            return;

        float keep = bounce.fBounceXInheritR;
        float up = bounce.fBounceY + bounce.fBounceYInheritR * fall;
        vRebounceVel = new(
            keep * vOldVelocity.X,
            MathF.Max(MathF.Min(up, bounce.fBounceYInheritMax), 0),
            keep * vOldVelocity.Z
        );
        bRebounce = true;
        for (int i = bounce.arEff.Length - 1; i >= 0; i--)
            if (bounce.arEff[i].fFallSpeedLimit > fall)
                mPlayer.Battle?.SpawnPubEffect(bounce.arEff[i].sEffectPrefab, mPlayer.GetPos(), 0);
    }

    /// <summary>
    /// Starts a "Linear", "EaseOut" or "Shake" motion, in addition to that of the act, over this many act frames.
    /// <paramref name="vDelta"/>, in world space, is the whole displacement; for "Shake" it is the amplitude.
    /// </summary>
    public void StartScriptMotion(string sType, Vector3 vDelta, float fTotalFrame)
    {
        fLastScriptMotionTime = fCurScriptMotionTime = 0;
        mScriptMotion = PlayerStateActMotionCreator.CreateMotionByType(sType);
        switch (mScriptMotion)
        {
            case PlayerStateActMotion_EaseOut ease:
                ease.v3DestDelta = vDelta;
                ease.fTotalFrame = fTotalFrame;
                break;
            case PlayerStateActMotion_Linear linear:
                linear.v3DestDelta = vDelta;
                linear.fTotalFrame = fTotalFrame;
                break;
            case PlayerStateActMotion_Shake shake:
                shake.v3Shake = vDelta;
                shake.fTotalFrame = fTotalFrame;
                break;
        }
    }
}
