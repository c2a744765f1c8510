namespace Orvel;

// The parts of an act: what they play, how they move the character, and when they end.
public sealed partial class PlayerActTimeLine
{
    /// <summary>Past the last part it is the last one that begins again.</summary>
    void _StartSubAnm(int index)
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
            mPlayer.ActScriptCall(call, out _);

        fLastFrame = fCurFrame = sub.fStartFrame;
        if (rootMotion != null)
            rootMotion.bApplyMotion = sub.eMoveMode != ePlayerSubActMoveMode.grav_fly;
        if (sub.eMoveMode == ePlayerSubActMoveMode.fly)
            mPlayer.mCharCtrl?.ClearCurVelocity();
        else if (sub.eMoveMode == ePlayerSubActMoveMode.grav_fly)
            mPlayer.AddMove(mPlayer.GetFaceVector() * sub.vStartPosOffset.X + new Vector3(0, sub.vStartPosOffset.Y, 0));
        _UpdateModelAnimationFrame(sub);
    }

    PlayerSubActAnmConf _GetAnmConfFromSubAct(PlayerSubActConf sub)
    {
        if (sub.arAnmAlt.Length == 0 || mPlayer.IsHPZero || mPlayer.mInput == null)
            return sub.mAnm;

        foreach (var anm in sub.arAnmAlt)
            if (
                (anm.sCondition == "Move" && Flags.moving)
                || (anm.sCondition == "Random" && fRandom < anm.fConditionValue)
            )
                return anm;
        return sub.mAnm;
    }

    void _UpdateModelAnimationFrame(PlayerSubActConf sub)
    {
        var anm = _GetAnmConfFromSubAct(sub);
        float start = anm.fAnmClipStartFrame,
            end = anm.fAnmClipEndFrame,
            frame = start;
        if (start != end)
        {
            frame += (fCurFrame - sub.fStartFrame) * anm.fAnmClipSpeed;
            if (frame > end)
                frame =
                    anm.bAnmLoop && frame < 9999 && end > start
                        ? frame - (end - start) * MathF.Ceiling((frame - end) / (end - start))
                        : end;
        }
        _Show(anm, frame);
    }

    void _Show(PlayerSubActAnmConf anm, float frame)
    {
        mStateMgr.sCurAnmName = anm.sAnmClip;
        mStateMgr.fCurAnmFrame = frame;
        mStateMgr.sCurWeaponAnmName = anm.sWeaponClip;
    }

    void _UpdateSubAnm(PlayerSubActConf sub, float dt)
    {
        Vector3 way = default,
            scriptWay = default;
        if (sub.mMotion?.calcDeltaMove(fLastFrame - sub.fStartFrame, fCurFrame - sub.fStartFrame, out way) == true)
            way = mPlayer.TransformDir(way);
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
            if (way.LengthSquared() > 0.000001f)
                BattleLog.LogPMove(mPlayer.GetID(), way, "SubStateMotion");
            if (scriptWay.LengthSquared() > 0.000001f)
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
            if (sub.bStopOnGroundAndFall && body.isGrounded && body.vVelocity.Y <= 0.01f)
                return true;
            if (sub.bStopOnGround && body.isGrounded)
                return true;
            if (sub.bStopOnFall && body.vVelocity.Y < 0)
                return true;
        }
        if (sub.bStopOnScriptMotionEnd && mScriptMotion == null)
            return true;

        return sub.nStopOnUstateEnd != 0 && mPlayer.mUstateMgr?.UstateExist(sub.nStopOnUstateEnd) == false;
    }

    void _EndSubAct(PlayerSubActConf sub)
    {
        if (sub.bEndTurn)
            mPlayer.SetFace(PlayerDef.NegativeFace(MathF.Truncate(mPlayer.GetFace())));
        if (++nSubActIndex < Act.arSubAct.Length)
        {
            _StartSubAnm(nSubActIndex);
            return;
        }
        mOwnerState.OnTimelineEnd();
        // The state may have started the next act on this timeline, at any of its parts.
        if (GetSubActConf() == null)
            nSubActIndex = 0;
    }

    /// <summary>The body has landed: the part that was waiting for it ends, and the next one may send the body up again.</summary>
    public void NotifyHitGround(object? collision, Vector3 vOldVelocity, out bool bRebounce, out Vector3 vRebounceVel)
    {
        bRebounce = false;
        vRebounceVel = default;
        if (GetSubActConf() is not { } old || (!old.bStopOnGround && !old.bStopOnGroundAndFall))
            return;

        _StartSubAnm(nSubActIndex + 1);

        float fall = -vOldVelocity.Y;
        if (GetSubActConf()?.mBounce is not { } bounce || fall < bounce.fSpeedYShreshold)
            return;

        float keep = bounce.fBounceXInheritR,
            up = bounce.fBounceY + bounce.fBounceYInheritR * fall;
        vRebounceVel = new(
            keep * vOldVelocity.X,
            MathF.Max(MathF.Min(up, bounce.fBounceYInheritMax), 0),
            keep * vOldVelocity.Z
        );
        bRebounce = true;
        for (int i = bounce.arEff.Length - 1; i >= 0; i--)
            if (bounce.arEff[i].fFallSpeedLimit > fall)
                Battle.Cur?.SpawnPubEffect(bounce.arEff[i].sEffectPrefab, mPlayer.GetPos(), 0);
    }

    /// <summary>A way in the world, whatever the act does meanwhile.</summary>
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
