/*
 * Plays a ghost for its player from custom parameters; the result may be null.
 */
namespace Orvel;

public partial class PlayerGhostMgr : Component
{
    public PlayerObj? mPlayer;

    public PlayerGhost? PlayCustom(PlayerGhostStartParam gsp) => null;
}
