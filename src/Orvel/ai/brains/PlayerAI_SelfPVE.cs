namespace Orvel;

/// <summary>Fights for the player, with the skills of the player's hero.</summary>
public abstract class PlayerAI_SelfPVE : PlayerAI
{
    /// <summary>In seconds. Short, so that the hero loses no time between two skills.</summary>
    const float Interval = 0.02f;

    protected PlayerAI_SelfPVE(string name)
    {
        sAIName = name;
        fUpdateInterval = Interval;
    }

    public override void StartAI()
    {
        base.StartAI();
        bAIInitOK = true;
        mActionQueue.Clear();
    }

    public override void CallAIEvent(string sFunc, FunctionParamSet? fps)
    {
        if (sFunc == "CheckAttack")
            _CheckAttackOnce();
    }

    /// <summary>
    /// Whether the hero performs a skill other than the plain attack. Queued actions would interrupt it.
    /// </summary>
    protected bool IsCasting
    {
        get
        {
            int state = mPlayer!.GetState();
            return PlayerDef.IsAttackState(state) && state != (int)ePlayerState.skill0;
        }
    }

    protected virtual ePlayerSkillChain ChooseChain() => ePlayerSkillChain.attack;

    /// <summary>Attacks an enemy that is near enough; false if there is none.</summary>
    public bool _CheckAttackOnce()
    {
        if (!mPlayer.IsAlive())
            return false;

        float reach = mPlayer.GetAttackRadius();
        var target = mPlayer.mTargetMgr?.GetDefaultTarget();
        if (target == null || Vector3.DistanceSquared(target.GetPos(), mPlayer.GetPos()) > reach * reach)
            target = ScanNearest(reach);
        if (target == null)
            return false;

        mActionQueue.Clear();
        PushActionSkill((int)ChooseChain());
        return true;
    }

    protected PlayerObj? ScanNearest(float radius) =>
        mPlayer!.mTargetMgr?.ScanTarget(mPlayer.GetPos(), radius, "nearest", null);
}
