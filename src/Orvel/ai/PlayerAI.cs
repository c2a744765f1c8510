namespace Orvel;

/// <summary>
/// Decides for one character. Decisions fall in named state calls, at intervals and after hits; what they lead to stands in a queue of actions,
/// which steer the character through its controller.
/// </summary>
public partial class PlayerAI : Component
{
    public delegate void CBAICall();

    public struct StateCallAndName
    {
        public string name;
        public CBAICall func;
    }

    const float IdleAfter = 0.2f;

    public PlayerObj? mPlayer;

    /// <summary>Only for the built-in brains.</summary>
    public AIParam? mParam;
    public AIActionQueue mActionQueue = null!;
    public string sAIName = "";

    /// <summary>What it decided last, for people who watch it.</summary>
    public string mAIOutput = "";
    public readonly List<StateCallAndName> lstFuncs = [];
    public float fUpdateInterval = 0.2f;
    public float fTimeEllaps;
    public float fTimeEllapsSinceLastUpdate = 999;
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

    /// <summary>Registers the state calls.</summary>
    public virtual void _OnAwake() { }

    protected void OnCall(string name, CBAICall func) => lstFuncs.Add(new() { name = name, func = func });

    public virtual void StartAI()
    {
        if (!bAIInitOK && mParam != null)
            mActionQueue.Clear();
    }

    /// <summary>Ends it for good. The character stops where it is.</summary>
    public virtual void Release()
    {
        bAIInitOK = false;
        mActionQueue.Clear();
        if (mPlayer.IsAlive())
            mPlayer.mInput?.SteerTo(default);
    }

    /// <summary>Once in each logic step of the character.</summary>
    public virtual void DoUpdate(float delta)
    {
        if (!IsStepped(delta))
            return;

        fTimeEllaps += delta;
        fTimeEllapsSinceLastUpdate += delta;
        if (!CanDecide)
            return;

        if (fTimeEllapsSinceLastUpdate > fUpdateInterval)
        {
            fTimeEllapsSinceLastUpdate = 0;
            _UpdateOnInterval(fUpdateInterval);
            if (!bAIInitOK)
                return; // another AI has taken over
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

    protected bool IsStepped(float delta) => Active && delta > 0 && Battle.Cur is not { mHoldBattleLogic: true };

    /// <summary>Neither still coming into the scene nor stunned.</summary>
    protected bool CanDecide =>
        bAIInitOK
        && mPlayer.IsAlive()
        && mPlayer.GetState() != (int)ePlayerState.born
        && mPlayer.mUstateMgr?.mUstateAttr is not { bStun: true };

    public virtual void _UpdateOnInterval(float fInterval) { }

    /// <summary>False when the AI has no decision of that name.</summary>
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

    /// <summary>What scripts and stages tell the AI.</summary>
    public virtual void CallAIEvent(string sFunc, FunctionParamSet? fps) { }

    /// <summary>A hit that stopped the character, or that it stood.</summary>
    public virtual void OnBeHit(PlayerHitResult hit_result)
    {
        if (IsLive && bAIInitOK && IsPassive)
            mActionQueue.Clear();
    }

    protected bool IsPassive => mPlayer.IsAlive() && PlayerDef.IsPassiveState(mPlayer.GetState());

    public virtual void OnPlayerStateChange(int st_old, int st_new) { }

    /// <summary>A walk has come to nothing.</summary>
    public virtual void NotifyMoveTimeoutAndMoveBlocked() { }

    public void SetMsg(string sMsg) => mAIOutput = sMsg;

    public string GetAIName() => sAIName;

    /// <summary>Steps the actions outside the usual order.</summary>
    public void ForceUpdate() => mActionQueue.Update(0.1f);

    public void Clear()
    {
        mActionQueue.Clear();
        if (mPlayer.IsAlive())
            mPlayer.mInput?.ClearOnce();
    }
}
