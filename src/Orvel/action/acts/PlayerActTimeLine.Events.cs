namespace Orvel;

// What an act does to the fight: boxes, moves, targets, projectiles, unit states.
public sealed partial class PlayerActTimeLine
{
    /// <summary>One for all timelines; whoever gets it copies it at once.</summary>
    static PlayerActAttackBoxConf?[] _arAttackBoxBuffer = [];

    void _ProcAttackBox()
    {
        if (!mPlayer.mAttBoxMgr.IsAlive())
            return;

        int count = GetAttackBoxList(fLastFrame, fCurFrame, out var boxes);
        mPlayer.mAttBoxMgr.SetCurAttackBox(boxes, count);
    }

    /// <summary>The records due in that window, as many as a character can have boxes.</summary>
    public int GetAttackBoxList(float fLastFrame, float fCurFrame, out PlayerActAttackBoxConf?[] arBox)
    {
        if (_arAttackBoxBuffer.Length != ClientSettings.nMaxAttackBoxPerPlayer)
            _arAttackBoxBuffer = new PlayerActAttackBoxConf?[ClientSettings.nMaxAttackBoxPerPlayer];
        arBox = _arAttackBoxBuffer;
        int count = 0;
        foreach (var box in Act.arAttackBox)
            if (count < arBox.Length && Touched(box.fStartFrame, box.fEndFrame, fLastFrame, fCurFrame))
                arBox[count++] = box;
        return count;
    }

    public PlayerActAttackBoxConf? GetAttackBox_Simple() =>
        GetAttackBoxList(fLastFrame, fCurFrame, out var boxes) > 0 ? boxes[0] : null;

    void _ProcFreeMove(float dt)
    {
        if (GetCurFreeMove() is not { } move)
            return;

        int index = mStateMgr.GetFreeMoveInputDir(move.nInputIndex0, out _) ? move.nInputIndex0 : move.nInputIndex1;
        if (index >= 0)
        {
            float speed = mPlayer.mAttr?.MoveSpeed ?? 0;
            mStateMgr.DoMoveByInput(
                index,
                speed * move.fSpeedMulx,
                speed * move.fSpeedMulz,
                dt,
                move.bMoveWithoutInput
            );
            if (move.bAutoTurn)
                mPlayer.SetFaceDirToInput(index);
        }
        Flags.freemove = true;
    }

    void _ProcTargetSelect()
    {
        foreach (var select in Act.arTargetSel)
            if (Reached(select.frame))
                mPlayer.mTargetMgr?.ScanTarget(mPlayer.GetPos(), select.fRadius, select.sOrder, select.sFps);
    }

    void _ProcScriptCall()
    {
        foreach (var call in Act.arScriptCall)
            if (Reached(call.frame))
                mPlayer.ActScriptCall(call, out _);
    }

    void _ProcShoot()
    {
        if (!mPlayer.mModel.IsAlive())
            return;

        foreach (var shoot in Act.arShootConf)
            if (Reached(shoot.frame))
                _Shoot(shoot, mPlayer.mModel);
    }

    void _Shoot(PlayerActShootConf conf, PlayerModel model)
    {
        if (
            Battle.Cur?.mShootMgr is not { } shoots
            || ShootConfMgr.Instance().GetPro(mPlayer.mReplaceMgr.TransShoot(conf.nShootID)) is not { } projectile
        )
            return;

        var from =
            conf.sBindTag != "" ? model.GetTagPointByName(conf.sBindTag)?.Node
            : conf.sBindBone != "" ? model.FindBone(conf.sBindBone)
            : null;
        var target =
            conf.eTargetType == eShootTargetTypeConf.owner
                ? mPlayer
                : mPlayer.mTargetMgr?.GetTargetByIndex_Wrap(conf.nTargetSel);
        var fps = new FunctionParamSet();
        fps.MergeFrom(conf.fps);
        var shot = shoots.CreateShoot(
            new()
            {
                mPlayer = mPlayer,
                mPro = projectile,
                vInitPos = from.IsAlive() ? from.PointToWorld(conf.vOffset) : mPlayer.TransformPoint(conf.vOffset),
                vDir = mPlayer.TransformDir(conf.vDir),
                fDamageScale = conf.fDamageScale,
                compTarget = target,
                vTargetPos = target?.GetPos() ?? default,
                mSkSS = _SkillSource(),
                fps = fps,
            }
        );
        if (shot != null && conf.sShootTag != "")
            shot.sTag = conf.sShootTag;
    }

    SkillStartSrcSt _SkillSource() =>
        SkillStartSrcSt.CreateFromPlayerAndSkit(mPlayer, mPlayer.mBattleSkills?.mLastSkill);

    void _ProcAurora()
    {
        foreach (var a in Act.arAuroraConf)
            if (Reached(a.fFrame))
                Battle.Cur?.EmitAurora(
                    mPlayer,
                    mPlayer.GetPos(),
                    (int)a.eTarg,
                    a.nUstate,
                    a.fUstateDur,
                    a.fUstateStr,
                    a.fRadius,
                    a.nOverlap
                );
    }

    /// <summary>The field lasts one step, so it is asked for in each.</summary>
    void _ProcForceField()
    {
        foreach (var field in Act.arFFieldConf)
            if (Touched(field.fStartFrame, field.fEndFrame))
                Battle.Cur?.mForceFieldMgr?.CreateForceField(mPlayer, field.ffconf, mPlayer);
    }

    void _ProcTurn(float dt)
    {
        foreach (var set in Act.arSetFace)
            if (Reached(set.frame))
                mPlayer.SetFace(set.bDeltaTurn ? mPlayer.GetFace() + set.fFace : set.fFace);

        foreach (var rotate in Act.arRotateToTarget)
        {
            if (!Touched(rotate.fStartFrame, rotate.fEndFrame))
                continue;
            if (mPlayer.mTargetMgr?.GetTarget() is not { } target)
                return;

            var to = target.GetPos() - mPlayer.GetPos();
            float face = mPlayer.GetFace(),
                most = rotate.fTurnSpeed * dt;
            float turn = PlayerDef.DeltaFace(PlayerDef.Dir2Face(to.X, to.Z) + rotate.fDelta, face);
            mPlayer.SetFace(face + MathF.Max(MathF.Min(turn, most), -most));
            return;
        }
    }

    void _ProcUstate()
    {
        foreach (var ustate in Act.arUstateConf)
            if (Passed(ustate.fFrame))
                mPlayer.mUstateMgr?.AddUstate(
                    new UstateStartParam
                    {
                        nUstateID = ustate.nID,
                        fDuration = ustate.fDuration,
                        fStrengthInit = ustate.fStrength,
                        nOverlap = ustate.nOverlap,
                        nOverlapDelta = ustate.nOverlap,
                        SkSS = _SkillSource(),
                    }
                );
    }

    /// <summary>Each entry draws its chance from the stream of the fight, hit or miss.</summary>
    void _ProcSkillUstate()
    {
        if (
            Act.arSkUstateConf.Length == 0
            || mPlayer.mBattleSkills?.mLastSkill is not { } skill
            || RandomCached.InstInMode is not { } random
        )
            return;

        foreach (var conf in Act.arSkUstateConf)
        {
            if (
                !Passed(conf.fFrame)
                || mPlayer.mUstateMgr is not { } ustates
                || skill.GetActUstate(conf.nIndex) is not { } ustate
            )
                continue;

            float draw = random.value;
            BattleLog.LogDraw(draw, "ProcSkillUstate prob");
            if (draw < ustate.prob)
                ustates.AddUstate(
                    new UstateStartParam
                    {
                        nUstateID = ustate.idx,
                        fDuration = ustate.dur,
                        fStrengthInit = ustate.str,
                        nOverlap = 1,
                        nOverlapDelta = 1,
                        SkSS = _SkillSource(),
                    }
                );
        }
    }

    void _ProcHitBoxOverride()
    {
        foreach (var box in Act.arHitBox)
            if (Within(box.fStartFrame, box.fEndFrame))
                Flags.mHitBoxOverride = box.mBox;
    }
}
