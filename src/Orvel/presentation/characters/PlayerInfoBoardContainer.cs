namespace Orvel;

/// <summary>Makes the boards above the characters from its template.</summary>
public sealed class PlayerInfoBoardContainer : Component
{
    /// <summary>The board of heroes and of NPCs in battle: a hidden child that is copied.</summary>
    public Node? goPrefabInfoBoard;

    /// <summary>The board of NPCs in the lobby: a hidden child. The client itself makes no copies of it.</summary>
    public Node? goPrefabLobbyNPCInfoBoard;

    /// <summary>
    /// Colour of another player's name. The client itself uses none of the colours in this class; scripts may.
    /// </summary>
    public Color clOtherPlayerName = Of(0, 204, 255);

    /// <summary>Colour of the player's own name.</summary>
    public Color clSelfPlayerName = Of(255, 235, 4);

    /// <summary>Colour of the name of an NPC in the lobby.</summary>
    public Color clLobbyNPC = Of(0, 160, 255);

    /// <summary>Colour of an elite enemy's name.</summary>
    public Color clElitNPC = Of(30, 113, 216);

    /// <summary>Colour of a boss's name.</summary>
    public Color clBossNPC = Of(206, 0, 218);

    static Color Of(float r, float g, float b) => new(r / 255, g / 255, b / 255, 1);

    protected override void OnFirstStep()
    {
        if (goPrefabInfoBoard.IsAlive())
            goPrefabInfoBoard.Active = false;
        if (goPrefabLobbyNPCInfoBoard.IsAlive())
            goPrefabLobbyNPCInfoBoard.Active = false;
    }

    /// <summary>
    /// Makes a board for the character. Null when the template is missing or has no <see cref="PlayerInfoBoard"/>.
    /// </summary>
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
        board.mPlayer = pl;
        board.mOwner = this;
        go.MoveUnder(Node, false);
        board.SetPosition(pl.GetPos());
        board.RefreshBaseinfo();
        board.RefreshBattleInfo();
        return board;
    }
}
