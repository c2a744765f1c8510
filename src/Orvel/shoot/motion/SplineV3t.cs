namespace Orvel;

/// <summary>A smooth curve through keys, each of which has a position and a time.</summary>
[Record]
public sealed class SplineV3t
{
    const float UsualTension = 0.5f;

    /// <summary>The keys in the order in which they were added: position, and time as W.</summary>
    public List<Vector4> lstPos = [];
    public float fTension = UsualTension;

    public int Count => lstPos.Count;

    /// <summary>The time of the last key.</summary>
    public float MaxTime => Count > 0 ? lstPos[^1].W : 0;
    public Vector3 EndPos => Count > 0 ? lstPos[^1].AsVector3() : default;

    public void AddPoint(Vector4 v) => lstPos.Add(v);

    public void AddPointV3T(Vector3 v, float t) => lstPos.Add(new(v, t));

    public void AddPointF(float x, float y, float z, float t) => lstPos.Add(new(x, y, z, t));

    public Vector3 GetPoint(float t) => GetSplinePoint(lstPos, t, fTension);

    internal void Clear()
    {
        lstPos.Clear();
        fTension = UsualTension;
    }

    /// <summary>The first key with a later time; -1 when there is none.</summary>
    public static int FindNext(List<Vector4> keys, float t)
    {
        for (int i = 0; i < keys.Count; i++)
            if (keys[i].W > t)
                return i;
        return -1;
    }

    /// <summary>Before the first key, and from the time of the last key on, this is the first key's position.</summary>
    public static Vector3 GetSplinePoint(List<Vector4> keys, float t, float tension)
    {
        if (keys.Count == 0)
            return default;

        int next = FindNext(keys, t);
        if (next <= 0)
            return keys[0].AsVector3();

        Vector3 from = keys[next - 1].AsVector3();
        Vector3 to = keys[next].AsVector3();
        var leave = tension * (to - (next >= 2 ? keys[next - 2].AsVector3() : from));
        var arrive = tension * ((next + 1 < keys.Count ? keys[next + 1].AsVector3() : to) - from);
        float u = (t - keys[next - 1].W) / (keys[next].W - keys[next - 1].W);
        float u2 = u * u;
        float u3 = u2 * u;
        return from * (2 * u3 - 3 * u2 + 1) + to * (3 * u2 - 2 * u3) + leave * (u3 - 2 * u2 + u) + arrive * (u3 - u2);
    }
}
