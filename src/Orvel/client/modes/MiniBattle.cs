namespace Orvel;

/// <summary>
/// A preview battle that scripts make inside whatever scene there is. They run its GameModeInit before they step it.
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
            ended?.EndScripts(); // the current mode still needs them
    }

    /// <summary>
    /// Notifiers that still know an ended preview would keep it in memory, and notify its scripts of later battles.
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
    /// Nothing starts the preview, so it runs from the beginning. If it was the current mode before, it was released,
    /// and is used again.
    /// </summary>
    public override void GameModeInit()
    {
        IsReleased = false;
        base.GameModeInit();
        mState = (int)State.run;
    }

    /// <summary>All modes share the public effects, and a lobby or battle around this one steps them itself.</summary>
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
