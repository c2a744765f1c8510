/*
 * Adds a radius to a scene blocker, 0.1 unless set otherwise.
 */
namespace Orvel;

public partial class GameCylinderBlocker : GameSceneBlocker
{
    public float fRadius = 0.1f;
}
