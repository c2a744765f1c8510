/*
 * Ties a scene blocker component to a block manager, which may be null.
 */
namespace Orvel;

public partial class GameSceneBlocker : Component
{
    public GameSceneBlockMgr? owner_cached;
}
