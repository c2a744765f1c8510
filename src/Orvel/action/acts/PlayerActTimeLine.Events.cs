namespace Orvel;

// What an act does to the battle: boxes, moves, targets, projectiles, ustates.
public sealed partial class PlayerActTimeLine
{
    /// <summary>Shared by all time lines; each call of <see cref="GetAttackBoxList"/> overwrites it.</summary>
    static PlayerActAttackBoxConf?[] _arAttackBoxBuffer = [];

    void _ProcAttackBox()
    {
        if (!mPlayer.mAttBoxMgr.IsAlive())
            return;

        int count = GetDueBoxes(out var boxes);
        mPlayer.mAttBoxMgr.SetCurAttackBox(boxes, count);
    }

    /// <summary>
    /// Finds the attack boxes that are live now, and returns their number. A long step can run past the end of its
    /// sub-act, and begin a box that belongs to the following sub-act. This box stays live while the following sub-act
    /// catches up. Otherwise, the box would end, begin again and strike twice. A sub-act that holds its last frame
    /// begins no box beyond that frame.
    /// </summary>
    int GetDueBoxes(out PlayerActAttackBoxConf?[] boxes)
    {
        float reached = MathF.Max(fCurFrame, firedFrame);
        if (GetSubActConf() is { bStopAtFrameEnd: false } waiting)
            reached = MathF.Min(reached, waiting.fEndFrame);
        return GetAttackBoxList(Step.Last, reached, out boxes);
    }

    /// <summary>
    /// Finds the attack boxes that are due between two frames, and returns their number, which is at most
    /// <see cref="ClientSettings.nMaxAttackBoxPerPlayer"/>. The next call overwrites <paramref name="arBox"/>, so use
    /// or copy it at once.
    /// </summary>
    public int GetAttackBoxList(float fLastFrame, float fCurFrame, out PlayerActAttackBoxConf?[] arBox)
    {
        if (_arAttackBoxBuffer.Length != ClientSettings.nMaxAttackBoxPerPlayer)
            _arAttackBoxBuffer = new PlayerActAttackBoxConf?[ClientSettings.nMaxAttackBoxPerPlayer];
        arBox = _arAttackBoxBuffer;
        var step = new FrameStep(fLastFrame, fCurFrame);
        int count = 0;
        foreach (var box in Act.arAttackBox)
            if (count < arBox.Length && step.Has(box))
                arBox[count++] = box;
        return count;
    }

    public PlayerActAttackBoxConf? GetAttackBox_Simple() => GetDueBoxes(out var boxes) > 0 ? boxes[0] : null;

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
            if (Step.Has(select))
                mPlayer.mTargetMgr?.ScanTarget(mPlayer.GetPos(), select.fRadius, select.sOrder, select.sFps);
    }

    void _ProcScriptCall()
    {
        int exitsBefore = exits;
        foreach (var call in Act.arScriptCall)
            if (exits == exitsBefore && Step.Has(call))
                mPlayer.ActScriptCall(call, out _);
    }

    void _ProcShoot()
    {
        if (!mPlayer.mModel.IsAlive())
            return;

        foreach (var shoot in Act.arShootConf)
            if (Step.Has(shoot))
                _Shoot(shoot, mPlayer.mModel);
    }

    void _Shoot(PlayerActShootConf conf, PlayerModel model)
    {
        var from = _Muzzle(conf, model);
        var target =
            conf.eTargetType == eShootTargetTypeConf.owner
                ? mPlayer
                : mPlayer.mTargetMgr?.GetTargetByIndex_Wrap(conf.nTargetSel);
        var shot = mPlayer.Battle?.mShootMgr?.Fire(
            conf.nShootID,
            new()
            {
                mPlayer = mPlayer,
                vInitPos = from.IsAlive() ? from.PointToWorld(conf.vOffset) : mPlayer.TransformPoint(conf.vOffset),
                vDir = mPlayer.TransformDir(conf.vDir),
                fDamageScale = conf.fDamageScale,
                compTarget = target,
                mSkSS = _SkillSource(),
                fps = conf.fps,
            }
        );
        if (shot != null && conf.sShootTag != "")
            shot.sTag = conf.sShootTag;
    }

    /// <summary>The node from which the projectile starts; null for the character itself.</summary>
    static Node? _Muzzle(PlayerActShootConf conf, PlayerModel model)
    {
        if (conf.sBindTag != "")
            return model.GetTagPointByName(conf.sBindTag)?.Node;
        return conf.sBindBone != "" ? model.FindBone(conf.sBindBone) : null;
    }

    SkillStartSrcSt _SkillSource() =>
        SkillStartSrcSt.CreateFromPlayerAndSkit(mPlayer, mPlayer.mBattleSkills?.mLastSkill);

    void _ProcAurora()
    {
        foreach (var aura in Act.arAuroraConf)
            if (Step.Has(aura))
                aura.Emit(mPlayer.Battle, mPlayer, mPlayer.GetPos());
    }

    /// <summary>A force field lasts only one step, so it is created again in each.</summary>
    void _ProcForceField()
    {
        foreach (var field in Act.arFFieldConf)
            if (Step.Has(field))
                mPlayer.Battle?.mForceFieldMgr?.CreateForceField(mPlayer, field.ffconf, mPlayer);
    }

    void _ProcTurn(float dt)
    {
        foreach (var set in Act.arSetFace)
            if (Step.Has(set))
                mPlayer.SetFace(set.bDeltaTurn ? mPlayer.GetFace() + set.fFace : set.fFace);

        if (Step.First(Act.arRotateToTarget) is not { } rotate || mPlayer.mTargetMgr?.GetTarget() is not { } target)
            return;

        var to = target.GetPos() - mPlayer.GetPos();
        float face = mPlayer.GetFace();
        float most = rotate.fTurnSpeed * dt;
        float turn = PlayerDef.DeltaFace(PlayerDef.Dir2Face(to.X, to.Z) + rotate.fDelta, face);
        mPlayer.SetFace(face + MathF.Max(MathF.Min(turn, most), -most));
    }

    void _ProcUstate()
    {
        foreach (var ustate in Act.arUstateConf)
            if (Step.Has(ustate))
                _AddUstate(ustate.nID, ustate.fDuration, ustate.fStrength, ustate.nOverlap);
    }

    /// <summary>
    /// Adds the ustates that the act takes from the row of the character's latest skill. For each, takes a random
    /// number from the battle's stream, even if its probability is 1.
    /// </summary>
    void _ProcSkillUstate()
    {
        if (mPlayer.mBattleSkills?.mLastSkill is not { } skill || mPlayer.mUstateMgr == null)
            return;

        foreach (var conf in Act.arSkUstateConf)
        {
            if (!Step.Has(conf) || RandomCached.InstInMode is not { } random)
                continue;
            if (skill.GetActUstate(conf.nIndex) is not { } ustate)
                continue;

            float draw = random.value;
            BattleLog.LogDraw(draw, "ProcSkillUstate prob");
            if (draw < ustate.prob)
                _AddUstate(ustate.idx, ustate.dur, ustate.str, 1);
        }
    }

    void _AddUstate(int id, float seconds, float strength, int stacks) =>
        mPlayer.mUstateMgr?.AddUstate(id, seconds, strength, stacks, mPlayer, null);

    void _ProcHitBoxOverride()
    {
        foreach (var box in Act.arHitBox)
            if (Step.Has(box))
                Flags.mHitBoxOverride = box.mBox;
    }
}
