namespace Orvel;

/// <summary>Makes the boards above the characters from its template.</summary>
public sealed class PlayerInfoBoardContainer : Component
{
    /// <summary>Children of the container; hidden, for they are only copied.</summary>
    public Node? goPrefabInfoBoard;
    public Node? goPrefabLobbyNPCInfoBoard;

    /// <summary>Colours of names, for scripts.</summary>
    public Color clOtherPlayerName = Of(0, 204, 255);
    public Color clSelfPlayerName = Of(255, 235, 4);
    public Color clLobbyNPC = Of(0, 160, 255);
    public Color clElitNPC = Of(30, 113, 216);
    public Color clBossNPC = Of(206, 0, 218);

    static Color Of(float r, float g, float b) => new(r / 255, g / 255, b / 255, 1);

    protected override void OnFirstStep()
    {
        if (goPrefabInfoBoard.IsAlive())
            goPrefabInfoBoard.Active = false;
        if (goPrefabLobbyNPCInfoBoard.IsAlive())
            goPrefabLobbyNPCInfoBoard.Active = false;
    }

    /// <summary>None without a template, or when it carries no board.</summary>
    public PlayerInfoBoard? CreateInfoBoardForPlayer(PlayerObj? pl)
    {
        if (!pl.IsAlive() || Node.Spawn(goPrefabInfoBoard) is not { } go)
            return null;

        go.Active = true;
        if (go.Get<PlayerInfoBoard>() is not { } board)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{go.Name} carries no PlayerInfoBoard");
            Engine.Destroy(go);
            return null;
        }
        (board.mPlayer, board.mOwner) = (pl, this);
        go.MoveUnder(Node, false);
        board.SetPosition(pl.GetPos());
        board.RefreshBaseinfo();
        board.RefreshBattleInfo();
        return board;
    }
}
