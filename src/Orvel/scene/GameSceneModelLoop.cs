/*
 * Stores a model's loop speed, its range and a switch for each axis.
 */
namespace Orvel;

public partial class GameSceneModelLoop : Component
{
    public Vector3 vLoopSpeed;
    public Vector3 vLoopRangeMin;
    public Vector3 vLoopRangeMax;
    public bool bLoopX;
    public bool bLoopY;
    public bool bLoopZ;
}
