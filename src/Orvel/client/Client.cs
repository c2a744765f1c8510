using Vorn.Lua;

namespace Orvel;

/// <summary>The application: it owns the logged-in user and runs the main loop.</summary>
[Script]
public partial class Client
{
    public static Client? Cur => GameContext.mClient;

    public readonly BattleChapterRun mChapterRun = new();
    /// <summary>Variables of the whole server.</summary>
    public readonly GameVariableList mSysVarList = new();
    public readonly RankMgr mRankMgr = new();
    public UserSelf mUserSelf { get; set; } = new();

    /// <summary>Once, before the first frame.</summary>
    public void GameInit() { }
    public void Update() { }
    public void LateUpdate() => GameContext.mCurGameMode?.OnLateUpdate();
    public void OnKeyBack() { }

    public void EnterLobby() { }
    public void EnterTestPractice() { }
    public void DoConnectGS() { }
    public void ClearCurrentRoleData() { }
    public void DisconnectAndReturnToLogin() { }
    public void ReturnToLogin() => DisconnectAndReturnToLogin();

    /// <summary>Before any scene load.</summary>
    public void PreProcLoadLevel() { }
    public void OnSceneLoadDone(string sceneName) => GameContext.mCurGameMode?.OnVornLoadLevel(sceneName);
    public void Exit() { }
    public void DebugDraw() { }
}
