namespace Orvel;

public partial class PlayerManager
{
    public List<Player> lstPlayers = [];
    public bool bEnableIDSort = true;
    public GameMode? mParent;
}
