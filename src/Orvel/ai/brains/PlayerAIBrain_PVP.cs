namespace Orvel;

/// <summary>
/// A brain that duels as a player would: it uses the skill chains of its hero, and avoids the enemy's skills. It steers
/// directly, without actions. An NPC has skill chains only if a script adds them. Without skill chains, a character
/// never attacks with this brain.
/// </summary>
public sealed partial class PlayerAIBrain_PVP : PlayerAI
{
    public enum eAIState
    {
        idle,
        moveattack,
        movedodge,
        attack,
        counterattack,
        pursueattrack,
        count,
    }

    const float Everywhere = 9999;

    /// <summary>How much the brain prefers positions near the target.</summary>
    public float fFavorForApproach = 1;

    /// <summary>Beyond this distance, the target does not attract the brain.</summary>
    public float fFavorForApproachDistRef = 20;

    /// <summary>How much the choice of a position is left to random numbers.</summary>
    public float fFavorRandom = 0.5f;
    AIStateBase[] arStates = [];
    AIStateBase? mCurState;

    /// <summary>The slot of the last attack; -1 before the first.</summary>
    int nCurSkChain = -1;

    /// <summary>Filled by each <see cref="AskForOwnReach"/>.</summary>
    readonly StateInfluenceQuery.Result answer = new();

    /// <summary>The current state; idle before the start.</summary>
    public eAIState State => mCurState?.state ?? eAIState.idle;

    PlayerBattleSkillMgr? Skills => mPlayer?.mBattleSkills;

    public override void StartAI()
    {
        base.StartAI();
        mActionQueue.Clear();
        bAIInitOK = true;
        arStates =
        [
            new AIState_Idle { owner = this, state = eAIState.idle },
            new AIState_MoveAtt { owner = this, state = eAIState.moveattack },
            new AIState_MoveDodge { owner = this, state = eAIState.movedodge },
            new AIState_AttackOnce { owner = this, state = eAIState.attack },
            new AIState_CounterAttack { owner = this, state = eAIState.counterattack },
            new AIState_PursueAttack { owner = this, state = eAIState.pursueattrack },
        ];
        _ChangeState(eAIState.idle);
    }

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        if (dt <= 0 || !MayAct)
            return;

        _UpdateTarget();
        mCurState?.OnUpdate();
    }

    public PlayerObj? GetTarget() => mPlayer.IsAlive() ? mPlayer.mTargetMgr?.GetTarget() : null;

    void _UpdateTarget()
    {
        if (GetTarget() == null)
            mPlayer!.mTargetMgr?.ScanTarget(mPlayer.GetPos(), Everywhere, "", null);
    }

    /// <summary>Ends the current state and starts another, which may change the state again as it starts.</summary>
    void _ChangeState(eAIState state)
    {
        mCurState?.OnEnd();
        mCurState = arStates[(int)state];
        mCurState.OnStart();
    }

    /// <summary>
    /// Rates a position: the lower the value, the more the brain wants to go there. Positions near the target are
    /// better, and a random number is added.
    /// </summary>
    float CalcMoveingDanger(Vector3 dest)
    {
        if (GetTarget() is not { } target)
            return 0;

        float distance = Vector3.Distance(dest, target.GetPos());
        float pull =
            distance < fFavorForApproachDistRef ? distance * fFavorForApproach / fFavorForApproachDistRef - 1 : 0;
        return pull + Rng.Value * fFavorRandom;
    }

    static void _RandomizeRanges(List<StateInfluenceQuery.ResultForSkill> list)
    {
        for (int i = 0; list.Count > 1 && i < list.Count; i++)
        {
            int j = Rng.Range(0, list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>
    /// Whether one of the character's skills reaches the target now. <see cref="answer"/> then lists these skills.
    /// </summary>
    bool AskForOwnReach(PlayerObj target)
    {
        StateInfluenceQuery.Instance.QueryInfluence(target.GetPos(), mPlayer, answer);
        return answer is { fDanger: > 0, lstDangerRanges.Count: > 0 };
    }

    PlayerSkillChain? _GetASkillChainReady()
    {
        if (GetTarget() is not { } target || !AskForOwnReach(target))
            return null;

        _RandomizeRanges(answer.lstDangerRanges);
        return Skills?.GetChainBySkill(answer.lstDangerRanges[0].skit);
    }

    /// <summary>
    /// Returns the chain of the given slot if it has cooled down and reaches the target. Otherwise, returns a random
    /// chain that reaches the target, or null if there is none.
    /// </summary>
    PlayerSkillChain? _GetSkillChainRecommanded(int nPriorChain)
    {
        PlayerSkillChain? prior = Skills?.GetChainByIndex(nPriorChain);
        if (prior is { IsEmpty: false, fCoolDownRemain: <= 0 } && Reaches(prior))
            return prior;

        return _GetASkillChainReady();
    }

    /// <summary>Whether the next skill of the chain reaches the target.</summary>
    bool Reaches(PlayerSkillChain chain) => AIUtil.CanHitBySkill(mPlayer, GetTarget(), chain.NextSkill);
}
