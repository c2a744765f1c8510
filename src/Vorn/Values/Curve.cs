namespace Vorn;

/// <summary>A cubic curve through keys. Before the first and after the last key, their values are held.</summary>
public sealed class Curve
{
    readonly List<CurveKey> keys = [];
    readonly List<bool> smooth = []; // for each key, whether its slopes follow its neighbours

    public Curve() { }

    public Curve(params ReadOnlySpan<CurveKey> from)
    {
        foreach (var key in from)
            Add(key);
    }

    /// <summary>Returns the given curve if its keys are the same, else a new copy of this one.</summary>
    internal Curve Copy(Curve? now)
    {
        if (now is not null && now.keys.SequenceEqual(keys) && now.smooth.SequenceEqual(smooth))
            return now;

        var copy = new Curve();
        copy.keys.AddRange(keys);
        copy.smooth.AddRange(smooth);
        return copy;
    }

    public int Count => keys.Count;

    public CurveKey Key(int i) => keys[i];

    /// <summary>Inserts the key in the order of time and returns its index.</summary>
    public int Add(CurveKey k) => Insert(k, false);

    /// <summary>Adds a key whose slopes make the curve run smoothly, also when neighbours are added later.</summary>
    public int Add(float t, float v) => Insert(new(t, v), true);

    public void RemoveAt(int i)
    {
        keys.RemoveAt(i);
        smooth.RemoveAt(i);
        SmoothAround(i);
    }

    public void Smooth(int i)
    {
        var key = keys[i];
        float before = i > 0 ? Slope(i - 1) : 0;
        float after = i < Count - 1 ? Slope(i) : before;
        if (i == 0)
            before = after;
        key.Out = (before + after) * 0.5f;
        key.In = key.Out;
        keys[i] = key;
        smooth[i] = true;
    }

    public float At(float t)
    {
        int count = keys.Count;
        if (count == 0)
            return 0;
        if (!(t > keys[0].Time))
            return keys[0].Value;
        if (t >= keys[count - 1].Time)
            return keys[count - 1].Value;

        int low = 0;
        int high = count - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (keys[middle].Time <= t)
                low = middle;
            else
                high = middle;
        }
        var a = keys[low];
        var b = keys[high];
        if (float.IsInfinity(a.Out) || float.IsInfinity(b.In))
            return a.Value; // an infinite slope is a step

        float span = b.Time - a.Time;
        float s = (t - a.Time) / span;
        float s2 = s * s;
        float s3 = s2 * s;
        return (2 * s3 - 3 * s2 + 1) * a.Value
            + (3 * s2 - 2 * s3) * b.Value
            + span * ((s3 - 2 * s2 + s) * a.Out + (s3 - s2) * b.In);
    }

    int Insert(CurveKey key, bool follows)
    {
        int i = keys.Count;
        while (i > 0 && keys[i - 1].Time > key.Time)
            i--;
        keys.Insert(i, key);
        smooth.Insert(i, follows);
        SmoothAround(i);
        return i;
    }

    void SmoothAround(int i)
    {
        for (int n = Math.Max(0, i - 1); n <= i + 1 && n < Count; n++)
            if (smooth[n])
                Smooth(n);
    }

    float Slope(int i)
    {
        float span = keys[i + 1].Time - keys[i].Time;
        return span > 0 ? (keys[i + 1].Value - keys[i].Value) / span : 0;
    }
}
