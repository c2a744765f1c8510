namespace Orvel;

/// <summary>
/// A smooth curve through points. A position on it is the index of a point plus the fraction of the way to the next
/// one.
/// </summary>
public sealed class SplineV3
{
    public List<Vector3> lstPos = [];

    /// <summary>
    /// How strongly the neighbouring points bend the curve; 0 makes the way between two points straight.
    /// </summary>
    public float fTension = 0.5f;

    public bool IsOK => lstPos is { Count: > 1 };
    public int Length => lstPos.Count;

    /// <summary>Makes this list the curve's points, without copying it.</summary>
    public void SetSplinePoints(List<Vector3> points) => lstPos = points;

    public void AddPoint(Vector3 v) => lstPos.Add(v);

    public void AddPointXYZ(float x, float y, float z) => lstPos.Add(new(x, y, z));

    public Vector3 GetPoint(float position) =>
        Evaluate(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(lstPos), position, fTension);

    internal static Vector3 Evaluate(ReadOnlySpan<Vector3> points, float position, float tension)
    {
        int last = points.Length - 1;
        if (last < 0)
            return default;

        float t = Math.Clamp(position, 0, last);
        int i = (int)t;
        if (i >= last)
            return points[last];

        var start = tension * (i > 0 ? points[i + 1] - points[i - 1] : points[1] - points[0]);
        var end = tension * (i + 1 < last ? points[i + 2] - points[i] : points[i + 1] - points[i]);
        float s = t - i;
        float s2 = s * s;
        float s3 = s2 * s;
        return (2 * s3 - 3 * s2 + 1) * points[i]
            + (3 * s2 - 2 * s3) * points[i + 1]
            + (s3 - 2 * s2 + s) * start
            + (s3 - s2) * end;
    }
}
