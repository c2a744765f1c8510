namespace Orvel;

/// <summary>
/// A preview battle that scripts run inside the scene that is already there. Call <see cref="GameModeInit"/> first,
/// then <see cref="OnUpdate"/> every frame.
/// </summary>
public sealed class MiniBattle : Battle
{
    public static MiniBattle? _Instance;
    public readonly List<Player> lstTempPlayer = [];

    static MiniBattle() => StaticState.Register(() => _Instance = null);

    public MiniBattle()
        : base(null)
    {
        mState = (int)State.run;
        _EnsurePubEffectRoot();
        mGameScene = new MiniBattleScene(null);
    }

    public static MiniBattle CreateInstance() => _Instance ??= new();

    public static MiniBattle? GetInstance() => _Instance;

    public static void ReleaseInstance()
    {
        var ended = _Instance;
        _Instance = null;
        ended?.Clear();
        if (ended != GameContext.mCurGameMode)
            ended?.EndScripts(); // as the current mode, the preview keeps its scripts until it is replaced
    }

    /// <summary>
    /// Ends the scripts, and removes the preview from the notifiers. Otherwise they would keep the preview in memory,
    /// and notify its scripts of later battles.
    /// </summary>
    void EndScripts()
    {
        PlayerBuildNotifier.Instance.RemoveListener(this);
        SetEventNotifier.RemoveListener(this);
        mScrObj?.Release();
        mScrObj = null;
    }

    public void Clear() => mShootMgr?.Clear();

    public void AddRefTempPlayer(Player pl) => lstTempPlayer.Add(pl);

    /// <summary>
    /// Has the preview run at once, because nothing starts it later. Also starts a preview again that was released when
    /// another mode replaced it.
    /// </summary>
    public override void GameModeInit()
    {
        IsReleased = false;
        base.GameModeInit();
        mState = (int)State.run;
    }

    /// <summary>
    /// Whether another mode is the current one, and already steps the public effects, which all modes share.
    /// </summary>
    bool AreEffectsStepped => GameContext.mCurGameMode != this && GameContext.mCurGameMode is Lobby or Battle;

    public override void OnUpdate()
    {
        float dt = Clock.Delta;
        if (!bPauseAll)
            mSlowMotion.Update(dt);
        mModeTiming.SetEngineTimeUpdateDefault(dt);
        mEventProc.OnUpdate(dt);
        mHitEffMgr?.Update(dt, 1);
        mShootMgr?.UpdateLogicFrame(dt);
        mShootMgr?.UpdateVisualFrame(dt);
        mForceFieldMgr?.OnUpdate(dt);
        if (mPubEffContainer.IsAlive() && !AreEffectsStepped)
            mPubEffContainer.DoUpdate(dt);
        mAttackCollision?.Update();
    }
}
