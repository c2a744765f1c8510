namespace Orvel;

/// <summary>
/// The brain of ordinary enemies: they look for a target, close in, strike, and answer hits, each as its
/// <see cref="AIParam"/> says.
/// </summary>
public sealed partial class PlayerAIBrain_DefaultMelee : PlayerAI
{
    public enum eState
    {
        idle,
        alarm,
        move,
        preattack,
        attack,
    }

    /// <summary>Where the event "GAIMove" wants the character to go.</summary>
    public sealed class SuggestedMove
    {
        public float x;
        public float z;
    }

    // Seconds.
    const float ApproachTimeout = 30;
    const float RoamTimeout = 1;
    const float LongestIdleWait = 0.3f;
    const float Hesitation = 0.5f;
    const float WaitForTarget = 1;

    /// <summary>The x of the position where the AI was started. The character roams around it.</summary>
    public float BornPosx;

    /// <summary>The z of the position where the AI was started.</summary>
    public float BornPosz;
    public eState meState;

    /// <summary>Seconds of moving, counted up to <see cref="AIParam.ApproachParam.AttackCheckInterval"/>.</summary>
    public float fMoveCheckAttEllapse;

    /// <summary>Seconds of moving, counted up to <see cref="AIParam.ApproachParam.fMoveStepInterval"/>.</summary>
    public float fMoveCheckStopEllapse;
    public SuggestedMove? mSuggestedMove;

    PlayerTargetMgr? Targets => mPlayer?.mTargetMgr;
    PlayerObj? Target => Targets?.GetDefaultTarget();

    public override void _OnAwake()
    {
        OnCall("Idle", Idle);
        OnCall("Alarm", Alarm);
        OnCall("Approach", Approach);
        OnCall("Attack", Attack);
    }

    public override void StartAI()
    {
        base.StartAI();
        if (mParam == null || !mPlayer.IsAlive())
            return;

        var at = mPlayer.GetPos();
        BornPosx = at.X;
        BornPosz = at.Z;
        mSuggestedMove = null;
        bAIInitOK = true;
        mActionQueue.Clear();
        foreach (var wait in mParam.arInitCountDown)
            mPlayer.SetCountDown(wait.act, wait.cd);
        if (mParam.nBornState == 0)
            Idle();
        else
        {
            PushActionAttack(mParam.nBornState, 0);
            PushActionState("Idle");
        }
    }

    /// <summary>
    /// Empties the queue for a new decision, and notes the decision in <see cref="PlayerAI.mAIOutput"/>.
    /// </summary>
    void Decide(string msg)
    {
        mAIOutput = msg;
        mActionQueue.Clear();
    }

    void WaitThen(float seconds, string next)
    {
        PushActionWait(seconds);
        PushActionState(next);
    }

    void SetPhase(eState phase)
    {
        fMoveCheckAttEllapse = 0;
        meState = phase;
    }

    /// <summary>Looks for a target. As long as there is none, the character waits and roams in short turns.</summary>
    public void Idle()
    {
        SetPhase(eState.idle);
        EnsureTargetIfNotExist();
        mActionQueue.Clear();
        if (Target != null)
        {
            PushActionState("Alarm");
            return;
        }
        ref readonly var idle = ref mParam!.mIdleParam;
        PushActionWait(Rng.Value * LongestIdleWait);
        if (Rng.Value >= 1 - idle.WaitProb)
            return;

        var born = new Vector2(BornPosx, BornPosz);
        float x = Rng.Range(-idle.RoamRange, idle.RoamRange);
        float z = Rng.Range(-idle.RoamRange, idle.RoamRange);
        var to = AIUtil.ClampMoveDestToRegion(born, born + new Vector2(x, z), AIUtil.NoSectionHint);
        mAIOutput = "Idle-patrol";
        MoveTo(to, RoamTimeout);
    }

    void EnsureTargetIfNotExist()
    {
        if (Target == null)
            Scan("random");
    }

    void GoFor(PlayerObj? target)
    {
        if (target.IsAlive() && target.IsValidTarget())
            Targets?.SetTarget(target);
    }

    void Scan(string sort) => Targets?.ScanTarget(mPlayer!.GetPos(), mParam!.mIdleParam.AlarmRange, sort, null);

    void MoveTo(Vector2 to, float timeout) =>
        mActionQueue.PushAction(AIAction_MoveToPoint.CreateNew(to.X, to.Y, timeout));

    /// <summary>Looks for the nearest target, then attacks or approaches it.</summary>
    public void Alarm()
    {
        SetPhase(eState.alarm);
        Scan("nearest");
        if (Target == null)
        {
            Decide("no targ");
            PushActionWait(WaitForTarget);
            return;
        }
        _ProcFuryTrigger();
        if (_TryAttack())
            return;

        mActionQueue.Clear();
        PushActionState("Approach");
    }

    public void Approach()
    {
        meState = eState.move;
        if (!_PreApproachStep())
            _DoApproachStep();
    }

    public void Attack() => _TryAttack();

    /// <summary>
    /// While the character moves, keeps looking for a chance to attack, and now and then chooses the way again. If its
    /// target is gone, it looks for another one.
    /// </summary>
    public override void _UpdateOnInterval(float fInterval)
    {
        if (meState != eState.move || IsPassive)
            return;
        if (Target == null)
        {
            Idle();
            return;
        }
        ref readonly var approach = ref mParam!.mApproachParam;
        fMoveCheckAttEllapse += fInterval;
        fMoveCheckStopEllapse += fInterval;
        if (fMoveCheckAttEllapse >= approach.AttackCheckInterval)
        {
            fMoveCheckAttEllapse = 0;
            _TryAttack();
        }
        if (fMoveCheckStopEllapse >= approach.fMoveStepInterval)
        {
            fMoveCheckStopEllapse = 0;
            Approach();
        }
    }

    public override void CallAIEvent(string sFunc, FunctionParamSet? fps)
    {
        switch (sFunc)
        {
            case "GAIMove":
                mSuggestedMove = new() { x = fps?.SafeF("x", 0) ?? 0, z = fps?.SafeF("z", 0) ?? 0 };
                if (meState == eState.move)
                    _DoApproach_Suggested();
                break;
            case "GAITarget":
                GoFor(fps?.Get("Target") as PlayerObj);
                break;
            case "GAIEnd":
                mSuggestedMove = null;
                break;
        }
    }
}
