using System.Runtime.InteropServices;

namespace Vorn;

/// <summary>
/// Builds one mesh from plain solids, each in a colour of its own and, for a skin, fixed to one bone.
/// </summary>
public sealed class ShapeBuilder
{
    readonly record struct Corner(Vector3 Place, Vector3 Normal, Vector2 Uv, Color Color, int Bone);

    readonly List<Corner> corners = [];
    readonly Dictionary<Corner, int> numbers = [];
    readonly List<int> triangles = [];
    bool skinned;

    /// <summary>Colour of the solids that follow. Alpha is how much of the light they take; 0 glows.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Moves, turns and scales the solids that follow.</summary>
    public Matrix4x4 At { get; set; } = Matrix4x4.Identity;

    /// <summary>
    /// How far round solids may be off their true form, in metres. Sides and rings that this makes needless are
    /// omitted; with 0, solids get all the sides that the caller asks for.
    /// </summary>
    public float Tolerance { get; set; }
    int bone;

    /// <summary>
    /// The index of the bone to which the solids that follow are fixed. Setting it makes the mesh a skin.
    /// </summary>
    public int Bone
    {
        get => bone;
        set
        {
            bone = value;
            skinned = true;
        }
    }

    public int TriangleCount => triangles.Count / 3;

    public ShapeBuilder Box(Vector3 size, float bevel = 0)
    {
        Vector3 half = size * 0.5f;
        bevel = Math.Clamp(bevel, 0, Math.Min(half.X, Math.Min(half.Y, half.Z)));
        if (bevel == 0)
        {
            for (int axis = 0; axis < 3; axis++)
            for (int side = -1; side <= 1; side += 2)
                Face(axis, side, half, half);
            return this;
        }
        Vector3 inner = half - new Vector3(bevel);
        for (int axis = 0; axis < 3; axis++)
        for (int side = -1; side <= 1; side += 2)
            Face(axis, side, half, inner);
        // Twelve edges, then eight corners.
        for (int axis = 0; axis < 3; axis++)
        for (int i = 0; i < 4; i++)
            Edge(axis, (i & 1) * 2 - 1, (i & 2) - 1, half, inner);
        for (int i = 0; i < 8; i++)
        {
            var s = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            Flat(s * With(inner, 0, half.X), s * With(inner, 1, half.Y), s * With(inner, 2, half.Z), s);
        }
        return this;
    }

    void Face(int axis, int side, Vector3 half, Vector3 inner)
    {
        int b = (axis + 1) % 3;
        int c = (axis + 2) % 3;
        Vector3 At(int sb, int sc) =>
            With(With(With(default, axis, side * half[axis]), b, sb * inner[b]), c, sc * inner[c]);
        Quad(At(-1, -1), At(1, -1), At(1, 1), At(-1, 1), With(default, axis, side));
    }

    void Edge(int axis, int sb, int sc, Vector3 half, Vector3 inner)
    {
        int b = (axis + 1) % 3;
        int c = (axis + 2) % 3;
        Vector3 At(int s, bool onB) =>
            With(
                With(With(default, axis, s * inner[axis]), b, sb * (onB ? half[b] : inner[b])),
                c,
                sc * (onB ? inner[c] : half[c])
            );
        Quad(At(-1, true), At(1, true), At(1, false), At(-1, false), With(With(default, b, sb), c, sc));
    }

    static Vector3 With(Vector3 v, int axis, float value)
    {
        v[axis] = value;
        return v;
    }

    /// <summary>
    /// A face with four corners, visible from the side to which <paramref name="toward"/> points. A texture covers it
    /// whole.
    /// </summary>
    public ShapeBuilder Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 toward)
    {
        Flat(a, b, c, toward, Vector2.UnitX, Vector2.One);
        return Flat(a, c, d, toward, Vector2.One, Vector2.UnitY);
    }

    /// <summary>A flat triangle, visible from the side to which <paramref name="toward"/> points.</summary>
    public ShapeBuilder Flat(Vector3 a, Vector3 b, Vector3 c, Vector3 toward) =>
        Flat(a, b, c, toward, Vector2.UnitX, Vector2.One);

    ShapeBuilder Flat(Vector3 a, Vector3 b, Vector3 c, Vector3 toward, Vector2 uvB, Vector2 uvC)
    {
        Vector3 normal = Num.Unit(Vector3.Cross(b - a, c - a));
        if (Vector3.Dot(normal, toward) < 0)
        {
            (b, c) = (c, b);
            (uvB, uvC) = (uvC, uvB);
            normal = -normal;
        }
        Triangle(Add(a, normal, default), Add(b, normal, uvB), Add(c, normal, uvC));
        return this;
    }

    public ShapeBuilder Ball(float radius, int sides = 14) => Capsule(default, default, radius, radius, sides);

    /// <summary>A rod with round ends of two sizes.</summary>
    public ShapeBuilder Capsule(Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides = 12)
    {
        int rings = Math.Max(2, sides / 4);
        var profile = new List<Vector2>();
        float length = Vector3.Distance(from, to);
        for (int i = 0; i <= rings; i++)
            profile.Add(Around(0, fromRadius, -90 + 90f * i / rings));
        for (int i = length > 0 ? 0 : 1; i <= rings; i++)
            profile.Add(Around(length, toRadius, 90f * i / rings));

        Matrix4x4 before = At;
        Quaternion turn = length > 0 ? Num.FromTo(Vector3.UnitY, to - from) : Quaternion.Identity;
        At = Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(from) * before;
        Lathe(profile, sides);
        At = before;
        return this;
    }

    static Vector2 Around(float height, float radius, float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * Num.DegToRad);
        return new Vector2(cos * radius, height + sin * radius);
    }

    /// <summary>Turns an outline of (radius, height) points, from below upwards, round the upright axis.</summary>
    public ShapeBuilder Lathe(IReadOnlyList<Vector2> profile, int sides = 14, float creaseDegrees = 40)
    {
        float tolerance = Tolerance / LargestScale(At);
        sides = Math.Min(sides, SidesFor(profile.Max(point => point.X), tolerance));
        int low = 0;
        for (int band = 0; low + 1 < profile.Count; band++)
        {
            int high = low + 1;
            while (high + 1 < profile.Count && IsOneBand(profile, low, high + 1, creaseDegrees, tolerance))
                high++;

            Vector2 lowFacing = Facing(profile, low, low, creaseDegrees);
            Vector2 highFacing = Facing(profile, high, high - 1, creaseDegrees);
            Band(profile[low], profile[high], lowFacing, highFacing, band % 2, sides);
            low = high;
        }
        return this;
    }

    static float LargestScale(in Matrix4x4 m) =>
        MathF.Max(m.X.AsVector3().Length(), MathF.Max(m.Y.AsVector3().Length(), m.Z.AsVector3().Length()));

    /// <summary>How many sides a circle needs if their middles may lie inside it by about the tolerance.</summary>
    static int SidesFor(float radius, float tolerance)
    {
        const int fewest = 4;
        if (tolerance <= 0)
            return int.MaxValue;

        return tolerance < radius / 4 ? (int)MathF.Ceiling(MathF.PI / MathF.Acos(1 - tolerance / radius)) : fewest;
    }

    /// <summary>
    /// Whether the points between these two can be omitted without a visible change to the outline or its shading.
    /// </summary>
    static bool IsOneBand(IReadOnlyList<Vector2> profile, int from, int to, float creaseDegrees, float tolerance)
    {
        const float alike = 0.97f; // 14 degrees apart
        Vector2 way = profile[to] - profile[from];
        float length = way.Length();
        Vector2 first = Facing(profile, from, from, creaseDegrees);
        Vector2 last = Facing(profile, to, to - 1, creaseDegrees);
        for (int i = from + 1; i < to; i++)
        {
            if (Bend(profile, i) >= creaseDegrees)
                return false;

            Vector2 off = profile[i] - profile[from];
            if (MathF.Abs(way.X * off.Y - way.Y * off.X) > tolerance * length)
                return false;

            Vector2 light = Vector2.Lerp(first, last, off.Length() / length);
            if (Vector2.Dot(Num.Unit(light), Facing(profile, i, i, creaseDegrees)) < alike)
                return false;
        }
        return true;
    }

    /// <summary>
    /// The outline's normal at a point, for the band that begins or ends there. Where the outline bends gently, both
    /// bands have the same normal, so that the edge between them looks smooth.
    /// </summary>
    static Vector2 Facing(IReadOnlyList<Vector2> profile, int point, int band, float creaseDegrees)
    {
        bool isShared = point > 0 && point + 1 < profile.Count && Bend(profile, point) < creaseDegrees;
        return isShared ? Vector2.Normalize(Slope(profile, point - 1) + Slope(profile, point)) : Slope(profile, band);
    }

    static Vector2 Slope(IReadOnlyList<Vector2> profile, int i)
    {
        Vector2 way = profile[i + 1] - profile[i];
        return Num.Unit(new Vector2(way.Y, -way.X));
    }

    static float Bend(IReadOnlyList<Vector2> profile, int i) =>
        MathF.Acos(Math.Clamp(Vector2.Dot(Slope(profile, i - 1), Slope(profile, i)), -1, 1)) * Num.RadToDeg;

    /// <param name="lowV">
    /// The texture's v at the lower edge: 0 and 1 in turn, so that neighbouring bands can share their vertices. Every
    /// second band shows the texture upside down.
    /// </param>
    void Band(Vector2 low, Vector2 high, Vector2 lowSlope, Vector2 highSlope, int lowV, int sides)
    {
        if (Vector2.DistanceSquared(low, high) < 1e-10f)
            return;

        var (a, b) = (Turned(low, lowSlope, 0, lowV), Turned(high, highSlope, 0, 1 - lowV));
        for (int i = 1; i <= sides; i++)
        {
            float along = (float)i / sides;
            var (nextA, nextB) = (Turned(low, lowSlope, along, lowV), Turned(high, highSlope, along, 1 - lowV));
            if (low.X > 1e-5f)
                Triangle(a, nextA, b);
            if (high.X > 1e-5f)
                Triangle(b, nextA, nextB);
            (a, b) = (nextA, nextB);
        }
    }

    /// <summary>
    /// Turns a point of the outline by this fraction of a full turn, and returns the index of the vertex there.
    /// </summary>
    int Turned(Vector2 point, Vector2 slope, float along, int v)
    {
        (float sin, float cos) = MathF.SinCos(along * MathF.Tau);
        return Add(
            new Vector3(sin * point.X, point.Y, cos * point.X),
            new Vector3(sin * slope.X, slope.Y, cos * slope.X),
            new Vector2(along, v)
        );
    }

    /// <summary>
    /// Returns the index of this vertex, and adds it if it is new. Neighbouring triangles share a vertex if all its
    /// values are the same.
    /// </summary>
    int Add(Vector3 place, Vector3 normal, Vector2 uv)
    {
        var corner = new Corner(
            Vector3.Transform(place, At),
            Num.Unit(Vector3.TransformNormal(normal, At)),
            uv,
            Color,
            bone
        );
        ref int number = ref CollectionsMarshal.GetValueRefOrAddDefault(numbers, corner, out bool isKnown);
        if (!isKnown)
        {
            number = corners.Count;
            corners.Add(corner);
        }
        return number;
    }

    void Triangle(int a, int b, int c)
    {
        // A mirrored placement reverses the winding of a triangle.
        if (At.GetDeterminant() < 0)
            (b, c) = (c, b);
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
    }

    public Mesh Build(string name = "")
    {
        var mesh = new Mesh
        {
            Name = name,
            Vertices = [.. corners.Select(corner => corner.Place)],
            Normals = [.. corners.Select(corner => corner.Normal)],
            Uvs = [.. corners.Select(corner => corner.Uv)],
            Colors = [.. corners.Select(corner => corner.Color)],
            Triangles = [.. triangles],
        };
        if (skinned)
        {
            mesh.BoneIndices = [.. corners.Select(corner => new Vector4(corner.Bone, 0, 0, 0))];
            mesh.BoneWeights = new Vector4[corners.Count];
            Array.Fill(mesh.BoneWeights, Vector4.UnitX);
        }
        mesh.Upload();
        return mesh;
    }
}
