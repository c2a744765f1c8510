namespace Orvel;

// How it comes closer.
public sealed partial class PlayerAIBrain_DefaultMelee
{
    /// <summary>Now and then it pauses or steps aside first: enemies that all come straight on are no fun.</summary>
    bool _PreApproachStep()
    {
        if (mSuggestedMove != null)
        {
            Decide("Wait Suggest Move");
            PushActionWait(0.5f);
            return true;
        }
        ref readonly var approach = ref mParam!.mApproachParam;
        switch (AIUtil.MultiProbability([approach.WaitProb, approach.RandomMoveProb, 1]))
        {
            case 0:
                Decide("App Wait");
                WaitThen(approach.WaitTime, "Approach");
                return true;
            case 1:
                _StepAside(approach.RandomMoveRange);
                return true;
            default:
                return false;
        }
    }

    void _StepAside(Vector2 range)
    {
        var aside = new Vector2(Rng.Range(-range.X, range.X), Rng.Range(-range.Y, range.Y));
        float speed = mPlayer!.mAttr?.MoveSpeed ?? 0;
        float time = speed > 0.01f ? aside.Length() / speed : 0.1f;
        var at = mPlayer.GetPos();
        mActionQueue.Clear();
        MoveTo(new Vector2(at.X, at.Z) + aside, Math.Clamp(time, 0.1f, 2));
        PushActionState("Approach");
    }

    void _DoApproachStep()
    {
        if (mSuggestedMove != null)
        {
            _DoApproach_Suggested();
            return;
        }
        meState = eState.move;
        if (Target is not { } target)
        {
            Decide("attack break->idle");
            WaitThen(0.5f, "Idle");
            return;
        }
        ref readonly var approach = ref mParam!.mApproachParam;
        switch (approach.sMoveType)
        {
            case "circle":
                Decide("approach");
                PushActionFollowMoveCircle(
                    target,
                    approach.MoveDestX.v1,
                    approach.MoveDestX.v2,
                    approach.MoveDestZ,
                    Far
                );
                break;
            case "point":
                Decide("move to targ");
                MoveTo(Clamped(target.GetPos().X - approach.MoveDestX.RandValue(), target.GetPos().Z), Far);
                break;
            case "axisz":
                Decide("move to targ");
                MoveTo(new(mPlayer!.GetPos().X, target.GetPos().Z), Far);
                break;
            default:
                Decide("move to targ");
                PushActionFollowMove(target, 1, Far);
                break;
        }
        PushActionState("Attack");
    }

    void _DoApproach_Suggested()
    {
        meState = eState.move;
        Decide("approach gai");
        MoveTo(Clamped(mSuggestedMove!.x, mSuggestedMove.z), Far);
        PushActionState("Attack");
    }

    Vector2 Clamped(float x, float z)
    {
        var at = mPlayer!.GetPos();
        return AIUtil.ClampMoveDestToRegion(new(at.X, at.Z), new(x, z), -1);
    }
}
