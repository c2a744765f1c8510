/*
 * Stores the strength with which a collider makes the player rebound.
 */
namespace Orvel;

public partial class GameSceneCollider : Component
{
    public float fPlayerRebounceStr;
}
