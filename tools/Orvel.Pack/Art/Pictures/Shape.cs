/*
 * Describes outlines as functions that give a signed distance for a point, and combines them into
 * new ones. Circle, Box, Line, Poly and Arc measure directly, while Star and Fire only compute
 * corners and leave the measuring to Poly. The extension methods wrap one or more shapes: they
 * take the smaller or larger distance, shift the distance, or shift the point before asking the
 * inner shape. Nothing is drawn here, and the work is done anew for each point that is asked for.
 */
namespace Orvel.Packing;

/// <summary>
/// An outline: returns roughly how far a point is from it, negative inside. Positions count from the upper left, with y
/// downwards.
/// </summary>
delegate float Shape(Vector2 at);

static class Shapes
{
    public static Shape Circle(float x, float y, float radius) => p => Vector2.Distance(p, new(x, y)) - radius;

    public static Shape Box(float x, float y, float width, float height, float round = 0) =>
        p =>
        {
            // The rounding is taken off the inner box and added back at the end, so the box keeps
            // its width and height. For Box(0, 0, 10, 10, 2), the point (13, 5) gives q = (5, -3)
            // and a distance of 5 - 2 = 3.
            Vector2 half = new(width / 2, height / 2),
                q = Vector2.Abs(p - new Vector2(x, y) - half) - half + new Vector2(round);
            return Vector2.Max(q, Vector2.Zero).Length() + Math.Min(Math.Max(q.X, q.Y), 0) - round;
        };

    public static Shape Line(float x1, float y1, float x2, float y2, float radius, float? endRadius = null) =>
        p =>
        {
            Vector2 a = new(x1, y1),
                way = new Vector2(x2, y2) - a,
                q = p - a;
            // Clamping gives the line round ends. The lower limit on the divisor lets both ends be
            // the same point: the result is then a circle.
            float along = Math.Clamp(Vector2.Dot(q, way) / Math.Max(way.LengthSquared(), 1e-6f), 0, 1);
            return Vector2.Distance(q, way * along) - float.Lerp(radius, endRadius ?? radius, along);
        };

    public static Shape Poly(float round, params (float X, float Y)[] points) =>
        p =>
        {
            float near = float.MaxValue;
            bool inside = false;
            for (int i = 0, j = points.Length - 1; i < points.Length; j = i++)
            {
                Vector2 a = new(points[i].X, points[i].Y),
                    b = new(points[j].X, points[j].Y),
                    way = b - a,
                    q = p - a;
                // Neighbouring corners must differ, or this divides zero by zero. Squares are
                // compared, so that one root at the end is enough.
                near = Math.Min(
                    near,
                    (q - way * Math.Clamp(Vector2.Dot(q, way) / way.LengthSquared(), 0, 1)).LengthSquared()
                );
                // Counts the edges that cross the point's height to its right: an odd number means
                // inside. The first test also rules out level edges, so way.Y is not 0 in the
                // division.
                if (a.Y > p.Y != b.Y > p.Y && p.X < way.X * (p.Y - a.Y) / way.Y + a.X)
                    inside = !inside;
            }
            // Unlike in Box, the rounding here makes the shape larger on all sides.
            return MathF.Sqrt(near) * (inside ? -1 : 1) - round;
        };

    public static Shape Star(float x, float y, float outer, float inner, int points, float turn = 0, float round = 0)
    {
        var corners = new (float, float)[points * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((turn / 360 + (float)i / corners.Length) * MathF.Tau);
            float r = i % 2 == 0 ? outer : inner;
            corners[i] = (x + sin * r, y - cos * r);
        }
        return Poly(round, corners);
    }

    /// <summary>A part of a ring. Angles are in degrees, clockwise from the top.</summary>
    public static Shape Arc(float x, float y, float radius, float from, float to, float half) =>
        p =>
        {
            Vector2 q = p - new Vector2(x, y);
            // With x first and y negated, the angle is 0 at the top and 90 at the right.
            float angle = MathF.Atan2(q.X, -q.Y) * Num.RadToDeg,
                middle = (from + to) / 2,
                reach = (to - from) / 2;
            float off = MathF.Abs(Num.WrapAngle(angle - middle));
            if (off <= reach)
                return MathF.Abs(q.Length() - radius) - half;

            Vector2 End(float degrees)
            {
                var (s, c) = MathF.SinCos(degrees * Num.DegToRad);
                return new(s * radius, -c * radius);
            }
            // Beyond the sweep, the nearer end point counts, which gives the arc round ends.
            return Math.Min(Vector2.Distance(q, End(from)), Vector2.Distance(q, End(to))) - half;
        };

    /// <summary>A tongue of fire that stands on its round end.</summary>
    public static Shape Fire(float x, float y, float size, float lean = 0.25f)
    {
        const int steps = 22;
        const float belly = 0.33f;
        var points = new (float, float)[steps * 2];
        for (int i = 0; i <= steps; i++)
        {
            // From the round foot, 0, to the pointed tip, 1, with most points near both.
            float part = 0.5f - MathF.Cos(MathF.PI * i / steps) / 2;
            // The foot lies half a size below y and the tip a whole size above it: Fire(480, 328,
            // 88) reaches from 372 up to 240.
            float up = y + size * (0.5f - 1.5f * part);
            float middle = x + size * lean * MathF.Sin(part * MathF.PI * 1.15f) * part;
            // A quarter circle up to the belly, then a cosine down to the tip. Both are 1 at the
            // belly, so the sides meet without a step.
            float round =
                part < belly
                    ? MathF.Sqrt(1 - MathF.Pow(1 - part / belly, 2))
                    : MathF.Cos((part - belly) / (1 - belly) * MathF.PI / 2);
            float wide = 0.6f * size * round * (1 - part * 0.35f);
            points[i] = (middle + wide, up);
            // The left side fills the array from its end. Foot and tip have no width and take one
            // slot each, which spares Poly two equal neighbours.
            points[(steps * 2 - i) % (steps * 2)] = (middle - wide, up);
        }
        return Poly(size * 0.03f, points);
    }

    public static Shape And(this Shape a, Shape b) => p => Math.Max(a(p), b(p));

    public static Shape Or(this Shape a, params Shape[] more) =>
        p =>
        {
            float near = a(p);
            foreach (var b in more)
                near = Math.Min(near, b(p));
            return near;
        };

    public static Shape Without(this Shape a, params Shape[] holes) =>
        p =>
        {
            float near = a(p);
            // A negated distance turns the hole inside out, and the larger value keeps what lies
            // outside it.
            foreach (var hole in holes)
                near = Math.Max(near, -hole(p));
            return near;
        };

    public static Shape Grow(this Shape a, float by) => p => a(p) - by;

    /// <summary>
    /// A band along the outline, moved inwards by the last value: Edge(0.9f, 5.5f) covers depths
    /// from 4.6 to 6.4.
    /// </summary>
    public static Shape Edge(this Shape a, float half, float inside = 0) => p => MathF.Abs(a(p) + inside) - half;

    public static Shape Move(this Shape a, float x, float y) => p => a(p - new Vector2(x, y));

    public static Shape Turn(this Shape a, float x, float y, float degrees)
    {
        // The point is turned backwards, which turns the shape forwards: clockwise for positive
        // degrees, as y points down.
        var (sin, cos) = MathF.SinCos(-degrees * Num.DegToRad);
        var middle = new Vector2(x, y);
        return p =>
        {
            Vector2 q = p - middle;
            return a(middle + new Vector2(q.X * cos - q.Y * sin, q.X * sin + q.Y * cos));
        };
    }
}
