namespace Orvel;

/// <summary>A curve that grows at its front and loses its oldest points, like a trail.</summary>
public sealed class SplineDyn
{
    Vector3[]? arPos;
    int PointNumMax = 10;
    int PointNumCur;
    int PointPushHistory;

    public bool IsOK => arPos != null;
    public int PointNum => PointNumCur;

    /// <summary>How many points were ever pushed.</summary>
    public int PointNumHistory => PointPushHistory;

    public void SetPointNumMax(int capacity)
    {
        PointNumMax = Math.Max(1, capacity);
        arPos = new Vector3[PointNumMax];
        PointNumCur = 0;
    }

    public void PushFront(Vector3 v)
    {
        if (arPos == null)
            SetPointNumMax(PointNumMax);
        PointPushHistory++;
        PointNumCur = Math.Min(PointNumCur + 1, PointNumMax);
        Array.Copy(arPos!, 0, arPos!, 1, PointNumCur - 1);
        arPos![0] = v;
    }

    /// <summary>Until enough points were pushed, the missing ones count as points at the origin.</summary>
    public Vector3 GetPoint(float position) => SplineV3.Evaluate(arPos, position, 0.8f);
}
