/*
 * Gathers the corners and triangles of solids in lists, which Build copies into a Mesh. Flat-sided
 * solids go through Flat and round ones through Lathe and Band; both paths end in Corner and
 * Triangle, which alone add to the lists. Color, At and Bone are read as each corner is added, so
 * they must be set before the call that adds a solid. Build does not empty the lists, so a later
 * Build holds the earlier solids as well.
 */
namespace Vorn;

/// <summary>
/// Builds one mesh from plain solids, each in a colour of its own and, for a skin, fixed to one bone.
/// </summary>
public sealed class ShapeBuilder
{
    /// <summary>
    /// The lists from here to bones run in step, one entry per corner; corners holds indices into
    /// them, three to a triangle.
    /// </summary>
    readonly List<Vector3> places = [];
    readonly List<Vector3> normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<Color> colors = [];
    readonly List<Vector4> bones = [];
    readonly List<int> corners = [];
    bool skinned;

    /// <summary>Colour of the solids that follow. Alpha is how much of the light they take; 0 glows.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Where the solids that follow are put.</summary>
    public Matrix4x4 At { get; set; } = Matrix4x4.Identity;
    int bone;

    /// <summary>The bone that the solids that follow are fixed to.</summary>
    public int Bone
    {
        get => bone;
        set
        {
            bone = value;
            skinned = true;
        }
    }

    public int TriangleCount => corners.Count / 3;

    /// <summary>
    /// Centred on the origin. No side may be negative, since Math.Clamp throws when its upper limit
    /// lies below 0.
    /// </summary>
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
        // Where the flat faces end: a size of (2, 4, 6) with a bevel of 0.5 gives half (1, 2, 3)
        // and inner (0.5, 1.5, 2.5).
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
            // The three bits of i choose the signs: 5 gives (1, -1, 1).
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

    /// <summary>
    /// Spans the bevel between the faces on side sb of b and side sc of c. Its points are corners
    /// of those faces, so no gap opens.
    /// </summary>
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
    /// A four-cornered face, turned so that it is seen from the side of its normal. A whole picture fits on it.
    /// </summary>
    public ShapeBuilder Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 toward)
    {
        // Split along the diagonal from a to c, so the points must go round the outline, in either
        // direction.
        Flat(a, b, c, toward, Vector2.UnitX, Vector2.One);
        return Flat(a, c, d, toward, Vector2.One, Vector2.UnitY);
    }

    /// <summary>A flat triangle, seen from the side that it is to face.</summary>
    public ShapeBuilder Flat(Vector3 a, Vector3 b, Vector3 c, Vector3 toward) =>
        Flat(a, b, c, toward, Vector2.UnitX, Vector2.One);

    /// <summary>
    /// Only the direction of toward counts, not its length. Triangles share no corners, so each
    /// keeps its own normal and edges look sharp.
    /// </summary>
    ShapeBuilder Flat(Vector3 a, Vector3 b, Vector3 c, Vector3 toward, Vector2 uvB, Vector2 uvC)
    {
        Vector3 normal = Num.Unit(Vector3.Cross(b - a, c - a));
        if (Vector3.Dot(normal, toward) < 0)
        {
            (b, c) = (c, b);
            (uvB, uvC) = (uvC, uvB);
            normal = -normal;
        }
        int first = places.Count;
        Corner(a, normal, default);
        Corner(b, normal, uvB);
        Corner(c, normal, uvC);
        Triangle(first, first + 1, first + 2);
        return this;
    }

    public ShapeBuilder Ball(float radius, int sides = 14) => Capsule(default, default, radius, radius, sides);

    /// <summary>A rod with round ends of two sizes.</summary>
    public ShapeBuilder Capsule(Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides = 12)
    {
        // Rings per half: 12 sides give 3, so each round end bends by 30 degrees a step, and
        // Lathe's default crease of 40 keeps it smooth.
        int rings = Math.Max(2, sides / 4);
        var profile = new List<Vector2>();
        float length = Vector3.Distance(from, to);
        for (int i = 0; i <= rings; i++)
            profile.Add(Around(0, fromRadius, -90 + 90f * i / rings));
        // Without length, the first point would double the last one of the lower half. A doubled
        // point has no slope, so the light would break at the equator.
        for (int i = length > 0 ? 0 : 1; i <= rings; i++)
            profile.Add(Around(length, toRadius, 90f * i / rings));

        // At is changed only while Lathe runs. The factors apply from left to right: turn the
        // upright rod, move it to from, then place it as the caller asked.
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
        // Each band gets rings of its own, so at a crease both sides keep their own light. Fewer
        // than two points make nothing.
        for (int i = 0; i + 1 < profile.Count; i++)
        {
            Vector2 low = Slope(profile, i);
            Vector2 high = low;
            // Neighbouring bands share their light where the outline bends gently.
            if (i > 0 && Bend(profile, i) < creaseDegrees)
                low = Vector2.Normalize(low + Slope(profile, i - 1));
            if (i + 2 < profile.Count && Bend(profile, i + 1) < creaseDegrees)
                high = Vector2.Normalize(high + Slope(profile, i + 1));
            Band(profile[i], profile[i + 1], low, high, sides);
        }
        return this;
    }

    /// <summary>
    /// The way turned by a quarter: a rising wall, (0, 1), gives (1, 0), away from the axis. That
    /// is why the outline must run upwards.
    /// </summary>
    static Vector2 Slope(IReadOnlyList<Vector2> profile, int i)
    {
        Vector2 way = profile[i + 1] - profile[i];
        return Num.Unit(new Vector2(way.Y, -way.X));
    }

    /// <summary>
    /// Needs a point on either side of i. Rounding can push the product above 1, where Acos gives
    /// NaN, hence the clamp.
    /// </summary>
    static float Bend(IReadOnlyList<Vector2> profile, int i) =>
        MathF.Acos(Math.Clamp(Vector2.Dot(Slope(profile, i - 1), Slope(profile, i)), -1, 1)) * Num.RadToDeg;

    void Band(Vector2 low, Vector2 high, Vector2 lowSlope, Vector2 highSlope, int sides)
    {
        if (Vector2.DistanceSquared(low, high) < 1e-10f)
            return;

        int first = places.Count;
        // One column more than sides: the last lies on the first, but with a u of 1 instead of 0,
        // so the picture does not run backwards across the seam.
        for (int i = 0; i <= sides; i++)
        {
            float along = (float)i / sides;
            (float sin, float cos) = MathF.SinCos(along * MathF.Tau);
            Corner(
                new Vector3(sin * low.X, low.Y, cos * low.X),
                new Vector3(sin * lowSlope.X, lowSlope.Y, cos * lowSlope.X),
                new Vector2(along, 0)
            );
            Corner(
                new Vector3(sin * high.X, high.Y, cos * high.X),
                new Vector3(sin * highSlope.X, highSlope.Y, cos * highSlope.X),
                new Vector2(along, 1)
            );
        }
        for (int i = 0; i < sides; i++)
        {
            int a = first + i * 2;
            // At a pole the ring shrinks to a point and this triangle has no area. The cosine of
            // 90 degrees is not exactly 0 in floats, hence the small limit.
            if (low.X > 1e-5f)
                Triangle(a, a + 2, a + 1);
            if (high.X > 1e-5f)
                Triangle(a + 1, a + 2, a + 3);
        }
    }

    void Corner(Vector3 place, Vector3 normal, Vector2 uv)
    {
        places.Add(Vector3.Transform(place, At));
        normals.Add(Num.Unit(Vector3.TransformNormal(normal, At)));
        uvs.Add(uv);
        colors.Add(Color);
        bones.Add(new Vector4(bone, 0, 0, 0));
    }

    /// <summary>
    /// Reads At again, so it must be the same as when the corners were added.
    /// </summary>
    void Triangle(int a, int b, int c)
    {
        // A mirrored placement turns the corners round.
        if (At.GetDeterminant() < 0)
            (b, c) = (c, b);
        corners.Add(a);
        corners.Add(b);
        corners.Add(c);
    }

    public Mesh Build(string name = "")
    {
        var mesh = new Mesh
        {
            Name = name,
            Vertices = [.. places],
            Normals = [.. normals],
            Uvs = [.. uvs],
            Colors = [.. colors],
            Triangles = [.. corners],
        };
        if (skinned)
        {
            mesh.BoneIndices = [.. bones];
            // Full weight on the first index; corners added before Bone was set follow bone 0.
            mesh.BoneWeights = new Vector4[bones.Count];
            Array.Fill(mesh.BoneWeights, Vector4.UnitX);
        }
        mesh.Upload();
        return mesh;
    }
}
