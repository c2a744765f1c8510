using Vorn.Lua;

namespace Orvel;

/// <summary>The mode between fights, driven by the script class "LobbyLua".</summary>
[Script]
public class Lobby : GameMode
{
    /// <summary>Counted by the scripts; what is cached remembers the visit in which it was last needed.</summary>
    public static int nEnterLobbyTimes;

    public UILobby? uilobby;
    public bool bSceneBuiltAlready;

    static Lobby() => StaticState.Register(() => nEnterLobbyTimes = 0);

    public Lobby(GameModeStartParam? gsp) : base(gsp) { }

    public static Lobby? Cur => GameContext.mCurGameMode as Lobby;
    public static UILobby? UI => Cur?.uilobby;

    public virtual void _InitSceneEventProc() { }
    public void EnterPVE(int idx) { }
    public void DoAutoLevel(int idx) { }
    public void OnUserUpdate(object? ev) { }
    public void OnVariableUpdate(GameVariable? old, GameVariable? now) { }
}
