/*
 * Holds small value shapes whose tests differ at the borders: Rect leaves out its right and top
 * edges, while Box counts its faces as inside.
 */
namespace Vorn;

/// <summary>A rectangle; y runs upwards.</summary>
public struct Rect(float x, float y, float width, float height)
{
    public float X = x, Y = y, Width = width, Height = height;
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Center => new(X + Width * 0.5f, Y + Height * 0.5f);
    public readonly Vector2 Size => new(Width, Height);
    public readonly bool Contains(Vector2 p) => p.X >= X && p.X < Right && p.Y >= Y && p.Y < Top;
}

/// <summary>A box along the axes.</summary>
public struct Box(Vector3 min, Vector3 max)
{
    public Vector3 Min = min, Max = max;
    public readonly Vector3 Center => (Min + Max) * 0.5f;
    public readonly Vector3 Size => Max - Min;
    public readonly bool Contains(Vector3 p) => p.X >= Min.X && p.Y >= Min.Y && p.Z >= Min.Z && p.X <= Max.X && p.Y <= Max.Y && p.Z <= Max.Z;
    /// <summary>
    /// Boxes that only touch count too: one that ends at x = 1 meets one that begins there.
    /// </summary>
    public readonly bool Intersects(in Box o) => Min.X <= o.Max.X && Max.X >= o.Min.X && Min.Y <= o.Max.Y && Max.Y >= o.Min.Y && Min.Z <= o.Max.Z && Max.Z >= o.Min.Z;
}

public struct Ray(Vector3 from, Vector3 dir)
{
    public Vector3 From = from, Dir = dir;
    /// <summary>
    /// Dir is not brought to length 1: with Dir (0, 0, 2), a distance of 3 lies 6 units away.
    /// </summary>
    public readonly Vector3 At(float distance) => From + Dir * distance;
}

/// <summary>A value between two borders; equal borders make it constant.</summary>
public struct FloatRange(float low, float high)
{
    public float Low = low, High = high;
    public static implicit operator FloatRange(float v) => new(v, v);
    /// <summary>
    /// Not clamped: from 2 to 4, t = 1.5 gives 5.
    /// </summary>
    public readonly float At(float t) => Low + (High - Low) * t;
}
