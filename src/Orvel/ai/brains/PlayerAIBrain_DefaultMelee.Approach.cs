/*
 * Fills the action queue with the way to the target. Approach asks _PreApproachStep first and goes
 * on to _DoApproachStep only if that returns false, so a pause or a step aside takes the place of
 * the approach and queues "Approach" to try again. The approach itself queues one movement and
 * then the state "Attack". While meState is move, _UpdateOnInterval may call Approach again and
 * replace what is queued.
 */
namespace Orvel;

// How the brain approaches its target.
public sealed partial class PlayerAIBrain_DefaultMelee
{
    /// <summary>
    /// What the brain may do before it comes closer, in the order of the weights in <see cref="_PreApproachStep"/>.
    /// </summary>
    enum Prelude
    {
        /// <summary>
        /// The order must match the weights, because the drawn index is cast to this enum.
        /// </summary>
        Pause,
        StepAside,
        None,
    }

    const float FollowRange = 1;
    const float SlowestWalk = 0.01f;

    // Seconds of a step aside.
    const float ShortestStep = 0.1f;
    const float LongestStep = 2;

    /// <summary>
    /// Sometimes has the character pause or step aside first, so that enemies do not all come straight on. Returns
    /// whether it did.
    /// </summary>
    bool _PreApproachStep()
    {
        if (mSuggestedMove != null)
        {
            Decide("Wait Suggest Move");
            PushActionWait(Hesitation);
            return true;
        }
        ref readonly var approach = ref mParam!.mApproachParam;
        switch ((Prelude)AIUtil.MultiProbability([approach.WaitProb, approach.RandomMoveProb, 1]))
        {
            case Prelude.Pause:
                Decide("App Wait");
                WaitThen(approach.WaitTime, "Approach");
                return true;
            case Prelude.StepAside:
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
        // The time is distance over speed; a missing or tiny speed gives the shortest step instead
        // of a division by almost zero. An offset of (3, 4) at speed 2 gives 2.5 seconds, which is
        // clamped to 2 below.
        float time = speed > SlowestWalk ? aside.Length() / speed : ShortestStep;
        mActionQueue.Clear();
        MoveTo(mPlayer.GroundPos() + aside, Math.Clamp(time, ShortestStep, LongestStep));
        PushActionState("Approach");
    }

    void _DoApproachStep()
    {
        if (mSuggestedMove != null)
        {
            _DoApproach_Suggested();
            return;
        }
        // Set directly, since SetPhase would also zero fMoveCheckAttEllapse, and repeated
        // approaches could then keep putting off the attack check.
        meState = eState.move;
        if (Target is not { } target)
        {
            Decide("attack break->idle");
            WaitThen(Hesitation, "Idle");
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
                    ApproachTimeout
                );
                break;
            case "point":
                Decide("move to targ");
                // The offset is subtracted whichever side the character is on: a target at x 10
                // and a drawn 2 give x 8.
                MoveTo(Clamped(target.GetPos().X - approach.MoveDestX.RandValue(), target.GetPos().Z), ApproachTimeout);
                break;
            case "axisz":
                Decide("move to targ");
                MoveTo(new(mPlayer!.GetPos().X, target.GetPos().Z), ApproachTimeout);
                break;
            default:
                Decide("move to targ");
                PushActionFollowMove(target, FollowRange, ApproachTimeout);
                break;
        }
        PushActionState("Attack");
    }

    /// <summary>
    /// Also called directly by the event "GAIMove" during a move. mSuggestedMove must not be null
    /// here.
    /// </summary>
    void _DoApproach_Suggested()
    {
        meState = eState.move;
        Decide("approach gai");
        MoveTo(Clamped(mSuggestedMove!.x, mSuggestedMove.z), ApproachTimeout);
        PushActionState("Attack");
    }

    Vector2 Clamped(float x, float z) =>
        AIUtil.ClampMoveDestToRegion(mPlayer!.GroundPos(), new(x, z), AIUtil.NoSectionHint);
}
