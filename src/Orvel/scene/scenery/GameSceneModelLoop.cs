/*
 * Shifts the node's local position by speed times elapsed time, on the axes whose flag is set,
 * using the battle's visual time while there is a battle.
 */
namespace Orvel;

/// <summary>Moves scenery in a loop: past one end of its range, it goes on from the other.</summary>
public sealed class GameSceneModelLoop : Component
{
    public Vector3 vLoopSpeed;
    public Vector3 vLoopRangeMin;
    public Vector3 vLoopRangeMax;
    public bool bLoopX;
    public bool bLoopY;
    public bool bLoopZ;

    protected override void OnStep()
    {
        float dt = Battle.Cur?.mModeTiming.VisualDeltaTime ?? Clock.Delta;
        var pos = Node.LocalPosition;
        if (bLoopX)
            pos.X = Move(pos.X, dt * vLoopSpeed.X, vLoopRangeMin.X, vLoopRangeMax.X);
        if (bLoopY)
            pos.Y = Move(pos.Y, dt * vLoopSpeed.Y, vLoopRangeMin.Y, vLoopRangeMax.Y);
        if (bLoopZ)
            pos.Z = Move(pos.Z, dt * vLoopSpeed.Z, vLoopRangeMin.Z, vLoopRangeMax.Z);
        Node.LocalPosition = pos;
    }

    /// <summary>
    /// Wraps by one range length and keeps the overshoot: from 0 to 10, 9.5 moved by 1 gives 10.5
    /// and then 0.5. This holds for steps shorter than the range.
    /// </summary>
    static float Move(float at, float by, float min, float max)
    {
        at += by;
        if (at < min)
            at += max - min;
        return at > max ? at - (max - min) : at;
    }
}
