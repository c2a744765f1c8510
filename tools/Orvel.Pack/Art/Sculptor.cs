namespace Orvel.Packing;

/// <summary>
/// Builds a mesh from coloured solids, fixed to the bones of a body if there is one. Adds a few shapes to those of
/// <see cref="ShapeBuilder"/>.
/// </summary>
sealed class Sculptor(BodyPlan? plan = null)
{
    readonly ShapeBuilder solids = new();
    readonly Dictionary<Color, Color> dyes = [];
    Matrix4x4 outer = Matrix4x4.Identity;

    /// <summary>Changes every colour that is given from now on.</summary>
    public Func<Color, Color> Glazing { get; set; } = static color => color;

    /// <summary>
    /// Heads get only this fraction of the tolerance: eyes and brows stand out of them by a few millimetres, and would
    /// look different on a coarser head.
    /// </summary>
    const float OnHeads = 0.25f;

    /// <summary>Added to a colour's alpha, this tells the fighters' shader to draw no outline there.</summary>
    const float NoOutline = 2;

    /// <inheritdoc cref="ShapeBuilder.Tolerance"/>
    public float Tolerance
    {
        get;
        init
        {
            field = value;
            solids.Tolerance = value;
        }
    }

    public int TriangleCount => solids.TriangleCount;

    /// <summary>
    /// The solids that follow are fixed to this bone, placed relative to its rest position, and have this colour.
    /// </summary>
    public Sculptor On(string bone, Color color, Vector3 at = default, Vector3 turn = default, Vector3? scale = null)
    {
        solids.Bone = plan!.IndexOf(bone);
        solids.Tolerance = bone == "Head" ? Tolerance * OnHeads : Tolerance;
        return At(color, plan.Rest(solids.Bone) + at, turn, scale);
    }

    public Sculptor At(Color color, Vector3 at = default, Vector3 turn = default, Vector3? scale = null)
    {
        Paint(color);
        solids.At =
            Matrix4x4.CreateScale(scale ?? Vector3.One)
            * Matrix4x4.CreateFromQuaternion(Num.Euler(turn))
            * Matrix4x4.CreateTranslation(at)
            * outer;
        return this;
    }

    /// <summary>Adds a thing made of several solids, and moves, turns and scales it as a whole.</summary>
    public Sculptor Thing(Vector3 at, float face, Action<Sculptor> make, float size = 1)
    {
        var before = outer;
        outer =
            Matrix4x4.CreateScale(size)
            * Matrix4x4.CreateFromQuaternion(Num.Euler(0, face, 0))
            * Matrix4x4.CreateTranslation(at)
            * before;
        make(this);
        outer = before;
        return this;
    }

    public Sculptor Paint(Color color)
    {
        solids.Color = Glazing(dyes.GetValueOrDefault(color, color));
        return this;
    }

    /// <summary>
    /// Until the next colour, the solids that follow have no outline. This is for small things painted on a face: an
    /// outline would cover them.
    /// </summary>
    public Sculptor Unlined()
    {
        solids.Color = solids.Color with { A = solids.Color.A + NoOutline };
        return this;
    }

    /// <summary>From now on, replaces one colour by another, to give the same figure other clothes.</summary>
    public Sculptor Dye(Color from, Color to)
    {
        dyes[from] = to;
        return this;
    }

    public Sculptor Box(float x, float y, float z, float bevel = 0.02f) =>
        Do(() => solids.Box(new Vector3(x, y, z), bevel));

    /// <summary>A face with four corners, visible from the side to which <paramref name="toward"/> points.</summary>
    public Sculptor Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 toward) =>
        Do(() => solids.Quad(a, b, c, d, toward));

    public Sculptor Ball(float radius, int sides = 16) => Do(() => solids.Ball(radius, sides));

    public Sculptor Rod(Vector3 from, Vector3 to, float start, float end, int sides = 12) =>
        Do(() => solids.Capsule(from, to, start, end, sides));

    /// <summary>An outline of (radius, height) points turned round the upright axis.</summary>
    public Sculptor Lathe(int sides, params ReadOnlySpan<(float Radius, float Height)> profile)
    {
        var points = new List<Vector2>();
        foreach (var (radius, height) in profile)
            points.Add(new(radius, height));
        solids.Lathe(points, sides);
        return this;
    }

    /// <summary>Like <see cref="Lathe"/>, but with a smooth curve through the points.</summary>
    public Sculptor Round(int sides, params ReadOnlySpan<(float Radius, float Height)> profile)
    {
        var curve = new List<Vector2>();
        for (int i = 0; i + 1 < profile.Length; i++)
        for (int n = 0; n < 4; n++)
            curve.Add(
                Spline(Point(profile, i - 1), Point(profile, i), Point(profile, i + 1), Point(profile, i + 2), n / 4f)
            );
        curve.Add(Point(profile, profile.Length - 1));
        solids.Lathe(curve, sides, 60);
        return this;
    }

    static Vector2 Point(ReadOnlySpan<(float Radius, float Height)> profile, int i)
    {
        var (radius, height) = profile[Math.Clamp(i, 0, profile.Length - 1)];
        return new(radius, height);
    }

    static Vector2 Spline(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        Vector2 at =
            0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
        return at with { X = MathF.Max(0, at.X) };
    }

    /// <summary>A bent horn, strand or pipe: a chain of balls of these sizes at these positions, joined.</summary>
    public Sculptor Strand(int sides, params ReadOnlySpan<(float X, float Y, float Z, float Radius)> points)
    {
        for (int i = 0; i + 1 < points.Length; i++)
        {
            var (a, b) = (points[i], points[i + 1]);
            solids.Capsule(new(a.X, a.Y, a.Z), new(b.X, b.Y, b.Z), a.Radius, b.Radius, sides);
        }
        return this;
    }

    /// <summary>
    /// A flat piece with this outline in the x-y plane, and this thick along z. An outline that is not convex only
    /// works if all of it can be seen from the average of its corners.
    /// </summary>
    public Sculptor Plate(float thick, params ReadOnlySpan<(float X, float Y)> outline)
    {
        float half = thick / 2;
        Vector3 middle = default;
        foreach (var (x, y) in outline)
            middle += new Vector3(x, y, 0) / outline.Length;
        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            Vector3 p = new(a.X, a.Y, half),
                q = new(b.X, b.Y, half),
                back = new(0, 0, thick);
            solids.Flat(middle + back / 2, p, q, Vector3.UnitZ);
            solids.Flat(middle - back / 2, p - back, q - back, -Vector3.UnitZ);
            solids.Quad(p, q, q - back, p - back, (p + q) / 2 - middle);
        }
        return this;
    }

    /// <summary>
    /// Makes both sides of a symmetric thing: calls <paramref name="make"/> with "L" and -1, then with "R" and 1.
    /// </summary>
    public Sculptor Both(Action<string, float> make)
    {
        make("L", -1);
        make("R", 1);
        return this;
    }

    Sculptor Do(Action make)
    {
        make();
        return this;
    }

    /// <summary>
    /// Makes the mesh. Scenery is seen from the front and from above, so its near triangles come first: then hidden
    /// ones cost no shading.
    /// </summary>
    public Mesh Build(string name)
    {
        Mesh mesh = solids.Build(name);
        if (plan == null)
        {
            var view = new Vector3(0, -0.4f, 0.9f);

            // Sorted only coarsely, so that triangles stay together if they share vertices or lie close to each other.
            const float Depth = 1.5f;
            const float Width = 4;
            (float, float) Cell(int[] corners)
            {
                Vector3 at = mesh.Vertices[corners[0]];
                return (MathF.Floor(Vector3.Dot(at, view) / Depth), MathF.Floor(at.X / Width));
            }

            mesh.Triangles = [.. mesh.Triangles.Chunk(3).OrderBy(Cell).SelectMany(corners => corners)];
        }

        return mesh;
    }
}
