namespace Orvel;

/// <summary>A grid of numbers.</summary>
public sealed class ValueField(int x, int y)
{
    public delegate float SetValueDelegate(float v);

    public float[,] arValus = new float[x, y];

    public ValueField()
        : this(0, 0) { }

    public int Width => arValus.GetLength(0);
    public int Height => arValus.GetLength(1);

    public void Set(int x, int y, float v) => arValus[x, y] = v;

    public float Get(int x, int y) => arValus[x, y];

    /// <summary>Outside of the grid, the nearest value at its edge.</summary>
    public float GetClamped(int x, int y) => arValus[Math.Clamp(x, 0, Width - 1), Math.Clamp(y, 0, Height - 1)];

    public ValueField CloneNew() => new() { arValus = (float[,])arValus.Clone() };

    public void CopyFrom(ValueField other)
    {
        if (SameSize(other))
            Array.Copy(other.arValus, arValus, arValus.Length);
    }

    public void SetAll(float v) => Calc(_ => v);

    public void Mul(float v) => Calc(old => old * v);

    public void Calc(SetValueDelegate change) => Each((x, y) => change(arValus[x, y]));

    public void Add(ValueField other)
    {
        if (SameSize(other))
            Each((x, y) => arValus[x, y] + other.arValus[x, y]);
    }

    /// <summary>
    /// Adds v to the cells from x1 to x2 and from y1 to y2, both upper ends excluded. The last column and the last row
    /// of the grid are never changed.
    /// </summary>
    public void AddRect(int x1, int y1, int x2, int y2, float v)
    {
        for (int y = Math.Max(y1, 0); y < Math.Min(y2, Height - 1); y++)
        for (int x = Math.Max(x1, 0); x < Math.Min(x2, Width - 1); x++)
            arValus[x, y] += v;
    }

    /// <summary>Writes a blurred copy into a field of the same size; an extent of 0 only copies.</summary>
    public void ComputeBlur(ValueField into, int extent)
    {
        if (extent == 0)
            into.CopyFrom(this);
        else if (extent == 1)
            _Blur1(into);
        else
            _Blur2(into);
    }

    void _Blur1(ValueField into) => Blur(into, 1, 0.2f);

    void _Blur2(ValueField into) => Blur(into, 2, 0.07692308f);

    void Blur(ValueField into, int reach, float weight) =>
        into.Each(
            (x, y) =>
            {
                float sum = 0;
                for (int dy = -reach; dy <= reach; dy++)
                for (int dx = Math.Abs(dy) - reach; dx <= reach - Math.Abs(dy); dx++)
                    sum += GetClamped(x + dx, y + dy) * weight;
                return sum;
            }
        );

    void Each(Func<int, int, float> value)
    {
        for (int y = 0; y < Height; y++)
        for (int x = 0; x < Width; x++)
            arValus[x, y] = value(x, y);
    }

    bool SameSize(ValueField other) => other.Width == Width && other.Height == Height;
}
