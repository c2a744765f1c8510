namespace Orvel;

/// <summary>The brain of ordinary enemies: they look for somebody, close in, strike, and answer hits, each as its row of "AIParam" tells.</summary>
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

    /// <summary>Where somebody else wants the character to go.</summary>
    public sealed class SuggestedMove
    {
        public float x;
        public float z;
    }

    const float Far = 30;

    /// <summary>Where it started, and what it roams around.</summary>
    public float BornPosx;
    public float BornPosz;
    public eState meState;

    /// <summary>Since it last looked for a chance to strike, and since it last chose its way, while moving.</summary>
    public float fMoveCheckAttEllapse;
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

    /// <summary>Empties the queue for a new decision.</summary>
    void Decide(string msg)
    {
        mAIOutput = msg;
        mActionQueue.Clear();
    }

    void WaitThen(float seconds, string? next)
    {
        PushActionWait(seconds);
        if (next != null)
            PushActionState(next);
    }

    void SetPhase(eState phase)
    {
        fMoveCheckAttEllapse = 0;
        meState = phase;
    }

    /// <summary>Waits and roams in short turns until there is somebody to go for.</summary>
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
        PushActionWait(Rng.Value * 0.3f);
        if (Rng.Value >= 1 - idle.WaitProb)
            return;

        var born = new Vector2(BornPosx, BornPosz);
        float x = (Rng.Value - 0.5f) * 2 * idle.RoamRange,
            z = (Rng.Value - 0.5f) * 2 * idle.RoamRange;
        var to = AIUtil.ClampMoveDestToRegion(born, born + new Vector2(x, z), -1);
        mAIOutput = "Idle-patrol";
        MoveTo(to, 1);
    }

    void EnsureTargetIfNotExist()
    {
        if (Target == null)
            Scan("random");
    }

    void Scan(string sort) => Targets?.ScanTarget(mPlayer!.GetPos(), mParam!.mIdleParam.AlarmRange, sort, null);

    void MoveTo(Vector2 to, float timeout) =>
        mActionQueue.PushAction(AIAction_MoveToPoint.CreateNew(to.X, to.Y, timeout));

    /// <summary>Somebody is there: strike, or come closer.</summary>
    public void Alarm()
    {
        SetPhase(eState.alarm);
        Scan("nearest");
        if (Target == null)
        {
            Decide("no targ");
            PushActionWait(1);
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

    /// <summary>On the way it keeps looking for a chance to strike, and now and then chooses its way anew.</summary>
    public override void _UpdateOnInterval(float fInterval)
    {
        if (meState != eState.move || IsPassive)
            return;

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
            case "GAITarget" when fps?.Get("Target") is PlayerObj target && target.IsAlive() && target.IsValidTarget():
                Targets?.SetTarget(target);
                break;
            case "GAIEnd":
                mSuggestedMove = null;
                break;
        }
    }
}
