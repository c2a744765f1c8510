/*
 * Describes a rectangle by its lower left corner and its size, from which the other edges and the
 * centre are worked out at each read.
 */
namespace Vorn;

/// <summary>A rectangle; y runs upwards.</summary>
public struct Rect(float x, float y, float width, float height) : IEquatable<Rect>
{
    public float X = x;
    public float Y = y;
    public float Width = width;
    public float Height = height;
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Center => new(X + Width * 0.5f, Y + Height * 0.5f);
    public readonly Vector2 Size => new(Width, Height);

    /// <summary>
    /// The left and bottom edges belong to the rectangle, the right and top ones do not, so two
    /// that lie side by side share no point. A width or height of 0 contains nothing.
    /// </summary>
    public readonly bool Contains(Vector2 p) => p.X >= X && p.X < Right && p.Y >= Y && p.Y < Top;

    public static bool operator ==(Rect a, Rect b) => a.Equals(b);

    public static bool operator !=(Rect a, Rect b) => !a.Equals(b);

    public readonly bool Equals(Rect o) => X == o.X && Y == o.Y && Width == o.Width && Height == o.Height;

    public override readonly bool Equals(object? o) => o is Rect r && Equals(r);

    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Width, Height);

    public override readonly string ToString() => $"({X}, {Y}, {Width}, {Height})";
}
