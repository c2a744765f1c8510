namespace Orvel;

/// <summary>The mode between battles, driven by the script class "LobbyLua".</summary>
public class Lobby : GameMode
{
    /// <summary>
    /// How often the player has entered the lobby; the scripts count it. Cached resources remember in which visit they
    /// were last needed.
    /// </summary>
    public static int nEnterLobbyTimes;

    public UILobby? uilobby;
    public bool bSceneBuiltAlready;

    /// <summary>
    /// The error that has brought the player back here, shown once the lobby is built; empty if there was none.
    /// </summary>
    internal string sEntryError = "";

    static Lobby() => StaticState.Register(() => nEnterLobbyTimes = 0);

    public Lobby(GameModeStartParam? gsp)
        : base(gsp)
    {
        mLogicRun = new();
        mLogicRun.Init(this);
    }

    public static Lobby? Cur => GameContext.mCurGameMode as Lobby;
    public static UILobby? UI => Cur?.uilobby;

    public override void ConstructScene() => mGameScene ??= new LobbyScene(mStartParam) { mOwner = this };

    public override void GameModeInit()
    {
        base.GameModeInit();
        mScrObj?.Release();
        mScrObj = new("LobbyLua", ScriptUtils.GetParams1(this));
    }

    public override void OnSceneComplete()
    {
        Tell("SceneCompletePreProc");
        Tell("CreateUILobby");
        if (IsReleased)
            return;

        base.OnSceneComplete();
        bSceneBuiltAlready = true;
        Tell("SceneCompletePostProc");
        if (sEntryError != "")
            HUDInfo.ShowErrorMsg(sEntryError);
    }

    /// <summary>
    /// Notifies the script, but only after the scene is complete. Characters that were built before are then built
    /// again, so none is missed.
    /// </summary>
    public override void OnPlayerComplete(Player player)
    {
        if (bSceneBuiltAlready)
            mScrObj?.CallMember("OnPlayerBuild", ScriptUtils.GetParams1(player));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsReleased && mPubEffContainer.IsAlive())
            mPubEffContainer.DoUpdate(Clock.Delta);
    }

    public override void OnModeExit(GameMode? newMode) => Tell("OnModeExit");

    public override void Release()
    {
        base.Release();
        uilobby = null;
        mLogicRun?.ReleaseAll();
        mLogicRun = null;
        // The script's table refers back to the lobby: neither garbage collector could free such a cycle.
        mScrObj?.Release();
        mScrObj = null;
    }

    /// <summary>Adds the rules of the lobby's scene; a second call adds them again.</summary>
    public virtual void _InitSceneEventProc()
    {
        if (mGameScene != null)
            mEventProc.DoInit(SceneIdx, mGameScene);
    }

    public void EnterPVE(int idx) => GameSend.ReqChangeScene(idx, null);

    /// <summary>Does nothing; scripts may call it.</summary>
    public void DoAutoLevel(int idx) { }

    public void OnUserUpdate(object? ev) { }

    public void OnVariableUpdate(GameVariable? old, GameVariable? now) { }

    public override float GetMusicVolume() => ClientSettings.fLobbyMusicVolume;

    public override PreloadResList GetPreloadRes()
    {
        var list = new PreloadResList();
        GameModePreload.ScenePreload(list, SceneIdx);
        return list;
    }

    public override bool LoadLevelCompleteCheck() =>
        Tell("LoadLevelCompleteCheck") is not [var ready, ..] || ScriptUtils.IsTrue(ready);

    object?[]? Tell(string member) => mScrObj?.CallMember(member, ScriptUtils.GetParams0());
}
