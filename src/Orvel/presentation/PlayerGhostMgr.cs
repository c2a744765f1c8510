namespace Orvel;

public partial class PlayerGhostMgr : Component
{
    public PlayerObj? mPlayer;
}
