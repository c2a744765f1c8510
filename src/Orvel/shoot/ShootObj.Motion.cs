/*
 * Gives a projectile its motion model and moves it by that model. Entering a state replaces the
 * model through _CreateShootObjMotion, a script can swap it through CreateDynMotion, and
 * _UpdateMotionAndPos asks the current one for the move between two frames. The old model is
 * released before a new one takes its place in mMotion.
 */
namespace Orvel;

public sealed partial class ShootObj
{
    /// <summary>The square of the shortest move, in metres, that turns the projectile.</summary>
    const float LeastMoveSquared = 0.000001f;

    /// <summary>False when the state has no motion.</summary>
    bool _CreateShootObjMotion(ShootMotionConf? conf)
    {
        _ReleaseMotion();
        if (conf == null)
            return false;

        // MakeModel may lead to another change of state, which raises nStateEntries and sets
        // mMotion for the newer state. The model made here is then outdated, so it is released and
        // the newer one stays.
        int entry = nStateEntries;
        var model = conf.MakeModel(this);
        if (entry == nStateEntries)
            mMotion = model;
        else
            model.Release();
        // Also true when the model was dropped, so that ChangeState does not run the outer state's
        // Action_MotionFail.
        return true;
    }

    void _ReleaseMotion()
    {
        mMotion?.Release();
        mMotion = null;
    }

    /// <summary>
    /// For scripts: moves the projectile toward the point x, y, z of the parameters. The type is "DynLinear" or
    /// "DynApproach"; any other leaves the projectile where it is.
    /// </summary>
    public void CreateDynMotion(string sType, float fTotalFrame, object? oFps)
    {
        // The old motion goes even if the type is unknown. mMotion is then null, and
        // _UpdateMotionAndPos returns before it can reach Action_TimeEnd.
        _ReleaseMotion();
        var fps = FunctionParamSet.AutoConvertFrom(oFps);
        var to = new Vector3(fps?.SafeF("x", 0) ?? 0, fps?.SafeF("y", 0) ?? 0, fps?.SafeF("z", 0) ?? 0);
        if (sType == "DynLinear")
        {
            var linear = ShootMotion_DynLinear.CreateNew();
            linear.Init(to, this, fTotalFrame, fps);
            mMotion = linear;
        }
        else if (sType == "DynApproach")
        {
            var approach = ShootMotion_DynApproach.CreateNew();
            approach.Init(to, this, fps?.SafeF("factor", 1) ?? 1, fTotalFrame);
            mMotion = approach;
        }
    }

    void _UpdateMotionAndPos(float last, float cur, float dt)
    {
        if (mMotion == null || mCurStateConf is not { } state)
            return;

        if (!mMotion.GetDeltaMove(last, cur, out var move))
        {
            // Lets ChangeState run the time triggers of this step before it leaves the state.
            // Cleared afterwards in case the cluster did not change the state.
            isEndingByTime = true;
            bool goesOn = ExecuteActionList(state.Action_TimeEnd);
            isEndingByTime = false;
            if (!goesOn)
                DeactivateWaitDestroy();
            return;
        }
        // One NaN or infinite component makes the squared length non-finite too, so this covers
        // all three axes before the position is touched.
        if (!float.IsFinite(move.LengthSquared()))
        {
            LogMgr.LogOnce(
                LogMgr.LOG_BATTLE,
                $"projectile {ShootConf?.idx}: the motion of state {GetState()} leads nowhere"
            );
            DeactivateWaitDestroy();
            return;
        }

        vLastPos = GetPos();
        var to = vLastPos + move;
        if (state.FreeMove is { } free && free.fStartFrame <= cur && cur < free.fEndFrame && Owner?.mInput is { } input)
        {
            var way =
                free.nInputIndex != 0
                    ? Num.Unit(input.GetAttackDrag(free.nInputIndex))
                    : new(input.mfDirX, input.mfDirZ);
            // Uses the unscaled step time, so hit lag slows the motion but not this steering. With
            // fX 3, way.X 1 and dt 0.02, it adds 0.06 along x.
            to += new Vector3(free.fX * way.X, 0, free.fZ * way.Y) * dt;
        }
        // Tests the motion's own move, without the steering. A purely vertical move changes
        // mvLastDir but keeps the face.
        if (move.LengthSquared() >= LeastMoveSquared)
        {
            mvLastDir = Num.Unit(move);
            if (move.X * move.X + move.Z * move.Z >= LeastMoveSquared)
                SetFace(PlayerDef.Dir2Face(move.X, move.Z));
            if (state.motion is { bTurnToMoveDir: true })
                Node.LookAt(vLastPos + mvLastDir);
        }
        SetPos(to);
        if (state.motion is { bInBounds: true })
            ProcCollideWithSections(true, out _);
    }
}
