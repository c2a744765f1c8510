/*
 * Turns requests into actions and hands them to mActionQueue; the character acts on them when
 * DoUpdate or ForceUpdate steps the queue. A walk to a point fixes its destination when it is
 * pushed, whereas the follow actions are given the target entity itself. OnCreated makes the
 * queue, so nothing can be pushed before it has run.
 */
namespace Orvel;

// Adds actions to the queue, for scripts and for the AIs themselves.
public partial class PlayerAI
{
    public void PushActionWait(float fDuration) => mActionQueue.PushAction(AIAction_Wait.CreateNew(fDuration));

    /// <summary>
    /// Queues a walk to a point, which is moved into the walkable section unless the options hold "NoBounds".
    /// </summary>
    public void PushActionMove(float x, float z, float fDuration, object? oFps = null)
    {
        var to = new Vector2(x, z);
        // Only the presence of a value counts: "NoBounds" set to false also turns the clamping
        // off. Without options the walk is bounded.
        bool bounded = FunctionParamSet.AutoConvertFrom(oFps)?.Get("NoBounds") == null;
        // The clamp starts from where the character stands now, not from where it will be when the
        // walk begins. Without a living character there is no start, and the point is queued as
        // given.
        if (bounded && mPlayer.IsAlive())
            to = AIUtil.ClampMoveDestToRegion(mPlayer.GroundPos(), to, AIUtil.NoSectionHint);
        mActionQueue.PushAction(AIAction_MoveToPoint.CreateNew(to.X, to.Y, fDuration));
    }

    public void PushActionFollowMove(GameSceneEntity? targ, float range, float fDuration)
    {
        // A target that is missing or gone queues nothing, and the caller is not told. The test is
        // made only at the push, so the target may still vanish before the action runs.
        if (targ.IsAlive())
            mActionQueue.PushAction(AIAction_MoveToPlayer.CreateNew(targ, range, fDuration));
    }

    public void PushActionFollowMoveCircle(
        GameSceneEntity? targ,
        float offsetxmin,
        float offsetxmax,
        float rangez,
        float fDuration
    )
    {
        if (targ.IsAlive())
            mActionQueue.PushAction(
                AIAction_MoveToPlayer_Circle.CreateNew(targ, offsetxmin, offsetxmax, rangez, fDuration)
            );
    }

    public void PushActionTurnToTarget() => mActionQueue.PushAction(AIAction_TurnToTarget.CreateNew());

    public void PushActionState(string s) => mActionQueue.PushAction(AIAction_State.CreateNew(s));

    public void PushActionAttack(int param, float duration) =>
        mActionQueue.PushAction(AIAction_Attack.CreateNew(param, duration, nForceDo: 0));

    public void PushActionAttackForce(int param, float duration) =>
        mActionQueue.PushAction(AIAction_Attack.CreateNew(param, duration, nForceDo: 1));

    public void PushActionSkill(int chain) =>
        mActionQueue.PushAction(AIAction_Skill.CreateNew(chain, nForce: 0, fEndTime: 0));

    /// <summary>
    /// Differs from PushActionSkill only in nForce.
    /// </summary>
    public void PushActionSkillForce(int chain) =>
        mActionQueue.PushAction(AIAction_Skill.CreateNew(chain, nForce: 1, fEndTime: 0));

    /// <summary>
    /// The other skill pushes pass an end time of 0.
    /// </summary>
    public void PushActionSkillWTime(int chain, float time) =>
        mActionQueue.PushAction(AIAction_Skill.CreateNew(chain, nForce: 0, time));
}
