/*
 * Creates info boards for players, with a separate prefab for lobby NPCs; creation may give null.
 */
namespace Orvel;

public partial class PlayerInfoBoardContainer : Component
{
    public Node? goPrefabInfoBoard;
    public Node? goPrefabLobbyNPCInfoBoard;

    public PlayerInfoBoard? CreateInfoBoardForPlayer(PlayerObj pl) => null;
}
