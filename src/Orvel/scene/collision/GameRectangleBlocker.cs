namespace Orvel;

/// <summary>A rectangular obstacle. It only pushes circles that were wholly inside it at their last position.</summary>
public sealed class GameRectangleBlocker : GameSceneBlocker
{
    /// <summary>Half the size along its own x axis.</summary>
    public float extendx = 1;

    /// <summary>Half the size along its own z axis.</summary>
    public float extendz = 1;

    readonly Polygon2D mPoly = new() { lstVtx = [default, default, default, default] };

    public override bool PushCalc(Vector2 vpos, Vector2 vpos_last, float rad, out Vector2 vout)
    {
        vout = vpos;
        var center = Center;
        if (extendx <= 0 || extendz <= 0)
            return false;
        if (Vector2.Distance(vpos, center) >= ColliderMath2D.Distance(extendx, extendz) + rad)
            return false;

        var front = new Vector2(Node.Forward.X, Node.Forward.Z) * extendz;
        var side = new Vector2(Node.Right.X, Node.Right.Z) * extendx;
        mPoly.lstVtx[0] = center + front + side;
        mPoly.lstVtx[1] = center + front - side;
        mPoly.lstVtx[2] = center - front - side;
        mPoly.lstVtx[3] = center - front + side;
        return mPoly.ConvexPushCircleObject(vpos, vpos_last, rad, false, out vout);
    }
}
