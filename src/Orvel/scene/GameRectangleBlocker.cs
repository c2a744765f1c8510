/*
 * Stores a blocker's x and z extents, its last rotation and an optional polygon.
 */
namespace Orvel;

public partial class GameRectangleBlocker : GameSceneBlocker
{
    public float extendx;
    public float extendz;
    public Vector3 vLastRot;
    public Polygon2D? mPoly;
}
