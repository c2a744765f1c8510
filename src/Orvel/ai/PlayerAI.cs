namespace Orvel;

/// <summary>
/// Decides what one character does. It may decide at intervals, after hits, or when a decision is called by its name.
/// It steers the character through its <see cref="PlayerInput"/>, directly or by actions in an
/// <see cref="AIActionQueue"/>.
/// </summary>
public partial class PlayerAI : Component
{
    public delegate void CBAICall();

    public struct StateCallAndName
    {
        public string name;
        public CBAICall func;
    }

    /// <summary>"Idle" is called when <see cref="fIdleTime"/> has passed this.</summary>
    const float IdleAfter = 0.2f;
    const float ForcedStep = 0.1f;

    public PlayerObj? mPlayer;

    /// <summary>The row that tunes a built-in brain; null for all other AIs.</summary>
    public AIParam? mParam;
    public AIActionQueue mActionQueue = null!;

    /// <summary>The name with which it was started; empty once it is released.</summary>
    public string sAIName = "";

    /// <summary>The latest decision as a text, for debugging.</summary>
    public string mAIOutput = "";
    public readonly List<StateCallAndName> lstFuncs = [];

    /// <summary>The least number of seconds between two calls of <see cref="_UpdateOnInterval"/>.</summary>
    public float fUpdateInterval = 0.2f;
    public float fTimeEllaps;

    /// <summary>Starts high, so that the first step decides at once.</summary>
    public float fTimeEllapsSinceLastUpdate = 999;

    /// <summary>
    /// Counts up while the queue is empty. Each step adds <see cref="fUpdateInterval"/>, not the time that has passed.
    /// </summary>
    public float fIdleTime;

    /// <summary>Started, and not released since.</summary>
    public bool bAIInitOK;

    protected override void OnCreated()
    {
        if (!mPlayer.IsAlive())
            mPlayer = Node.Get<PlayerObj>();
        mActionQueue ??= new(this);
        _OnAwake();
    }

    /// <summary>Subclasses register their decisions here, by <see cref="OnCall"/>.</summary>
    public virtual void _OnAwake() { }

    protected void OnCall(string name, CBAICall func) => lstFuncs.Add(new() { name = name, func = func });

    public virtual void StartAI()
    {
        if (!bAIInitOK && mParam != null)
            mActionQueue.Clear();
    }

    /// <summary>Ends the AI and stops the character.</summary>
    public virtual void Release()
    {
        bAIInitOK = false;
        sAIName = "";
        mActionQueue.Clear();
        if (mPlayer.IsAlive())
            mPlayer.mInput?.SteerTo(default);
    }

    /// <summary>
    /// Whether the AI may act now. Check this before making the character do something, and again after each call that
    /// can reach a script, which may have stopped the AI or killed its character.
    /// </summary>
    internal bool MayAct => IsRunning && IsFree && mPlayer!.GetState() != (int)ePlayerState.born;

    /// <summary>Whether the AI is active, and was started and not released since.</summary>
    internal bool IsRunning => IsLive && bAIInitOK;

    /// <summary>Whether the character lives and is not stunned, and the battle is not on hold.</summary>
    internal bool IsFree =>
        mPlayer.IsAlive()
        && !mPlayer.IsHPZero
        && mPlayer.mUstateMgr?.mUstateAttr is not { bStun: true }
        && !IsFightHeld;

    bool IsFightHeld => mPlayer?.Battle is { mHoldBattleLogic: true };

    /// <summary>
    /// One logic step. The AI's clocks go on while it may not act, such as during a stun; they stop while it is
    /// inactive or the battle is on hold.
    /// </summary>
    public virtual void DoUpdate(float delta)
    {
        if (!IsLive || delta <= 0 || IsFightHeld)
            return;

        fTimeEllaps += delta;
        fTimeEllapsSinceLastUpdate += delta;
        if (!MayAct)
            return;

        if (fTimeEllapsSinceLastUpdate > fUpdateInterval)
        {
            fTimeEllapsSinceLastUpdate = 0;
            _UpdateOnInterval(fUpdateInterval);
            if (!MayAct)
                return;
        }
        if (!mActionQueue.IsEmpty())
        {
            mActionQueue.Update(delta);
            fIdleTime = 0;
            return;
        }
        fIdleTime += fUpdateInterval;
        if (fIdleTime <= IdleAfter)
            return;

        fIdleTime = 0;
        CallAIState("Idle");
    }

    public virtual void _UpdateOnInterval(float fInterval) { }

    /// <summary>
    /// Makes the decision of this name. Returns false if the AI does not know the name. A <see cref="PlayerAI_Lua"/>
    /// with a script returns true for any name.
    /// </summary>
    public virtual bool CallAIState(string sFunc)
    {
        for (int i = 0; i < lstFuncs.Count; i++)
        {
            if (lstFuncs[i].name != sFunc)
                continue;

            lstFuncs[i].func();
            return true;
        }
        return false;
    }

    /// <summary>Handles an event that a script sends. Each kind of AI has its own event names.</summary>
    public virtual void CallAIEvent(string sFunc, FunctionParamSet? fps) { }

    /// <summary>Called for each hit that hurt the character or that its super armour took.</summary>
    public virtual void OnBeHit(PlayerHitResult hit_result)
    {
        if (IsRunning && IsPassive)
            mActionQueue.Clear();
    }

    protected bool IsPassive => mPlayer.IsAlive() && PlayerDef.IsPassiveState(mPlayer.GetState());

    public virtual void OnPlayerStateChange(int st_old, int st_new) { }

    /// <summary>Called when an <see cref="AIBTreeNode_Execute_Move"/> timed out and hardly got anywhere.</summary>
    public virtual void NotifyMoveTimeoutAndMoveBlocked() { }

    public void SetMsg(string sMsg) => mAIOutput = sMsg;

    public string GetAIName() => sAIName;

    /// <summary>
    /// Steps the queued actions at once, in addition to the usual steps. Works even if the AI is inactive, but not
    /// while <see cref="IsFree"/> is false.
    /// </summary>
    public void ForceUpdate() => mActionQueue.Update(ForcedStep);

    public void Clear()
    {
        mActionQueue.Clear();
        if (mPlayer.IsAlive())
            mPlayer.mInput?.ClearOnce();
    }
}
