namespace Orvel;

// What scripts and trees line up for the character.
public partial class PlayerAI
{
    public void PushActionWait(float fDuration) => mActionQueue.PushAction(AIAction_Wait.CreateNew(fDuration));

    /// <summary>Stays in the walkable section unless the options hold "NoBounds".</summary>
    public void PushActionMove(float x, float z, float fDuration, object? oFps)
    {
        var to = new Vector2(x, z);
        if (mPlayer.IsAlive() && FunctionParamSet.AutoConvertFrom(oFps)?.Get("NoBounds") == null)
        {
            var at = mPlayer.GetPos();
            to = AIUtil.ClampMoveDestToRegion(new(at.X, at.Z), to, -1);
        }
        mActionQueue.PushAction(AIAction_MoveToPoint.CreateNew(to.X, to.Y, fDuration));
    }

    public void PushActionFollowMove(GameSceneEntity? targ, float range, float fDuration)
    {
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
        mActionQueue.PushAction(AIAction_Attack.CreateNew(param, duration, 0));

    public void PushActionAttackForce(int param, float duration) =>
        mActionQueue.PushAction(AIAction_Attack.CreateNew(param, duration, 1));

    public void PushActionSkill(int chain) => mActionQueue.PushAction(AIAction_Skill.CreateNew(chain, 0, 0));

    public void PushActionSkillForce(int chain) => mActionQueue.PushAction(AIAction_Skill.CreateNew(chain, 1, 0));

    public void PushActionSkillWTime(int chain, float time) =>
        mActionQueue.PushAction(AIAction_Skill.CreateNew(chain, 0, time));
}
