namespace Orvel.Packing;

/// <summary>
/// A pane of 16 x 9 that shows a whole picture and is cut as glass breaks: rays from where it was struck, and rings
/// between them. It is one unit high and faces -z.
/// </summary>
static class Pane
{
    const int Rays = 15;
    const float Aspect = 16f / 9;

    /// <summary>
    /// Each vertex lies up to this far in front of the pane, at random. The effect that shatters the pane multiplies
    /// this depth, so some pieces fly faster than others.
    /// </summary>
    const float Depth = 0.001f;

    /// <summary>How far out each ring lies on average, as a fraction of the way from the middle to the edge.</summary>
    static readonly float[] rings = [0, 0.14f, 0.32f, 0.6f, 1];

    public static byte[] ToGlb()
    {
        var random = new Random(3);
        Vector2[] ends = Ends(random);
        Vector3[] corners =
        [
            .. rings.SelectMany(ring =>
                ends.Select(end =>
                {
                    float share = ring < 1 ? ring * (0.75f + random.NextSingle() * 0.5f) : 1;
                    return new Vector3(end * share, -Depth * random.NextSingle());
                })
            ),
        ];
        var root = new Node("pane");
        new Node("pane", root).Add<MeshRenderer>().Mesh = new Mesh
        {
            Name = "pane",
            Vertices = corners,
            Normals = [.. corners.Select(_ => -Vector3.UnitZ)],
            Uvs = [.. corners.Select(corner => new Vector2(corner.X / Aspect + 0.5f, corner.Y + 0.5f))],
            Triangles = [.. Triangles(ends.Length)],
        };
        root.Below<MeshRenderer>()!.Mesh!.Upload();
        byte[] file = GltfWriter.Write(root);
        Engine.DestroyNow(root);
        return file;
    }

    /// <summary>Where the rays meet the edge, in their order round it. Four of them end in the corners.</summary>
    static Vector2[] Ends(Random random)
    {
        var half = new Vector2(Aspect, 1) / 2;
        var ends = new List<Vector2> { half, -half, half with { X = -half.X }, half with { Y = -half.Y } };
        for (int i = 0; i < Rays; i++)
        {
            var (sin, cos) = MathF.SinCos((i + random.NextSingle() * 0.6f) / Rays * MathF.Tau);
            ends.Add(new Vector2(cos, sin) * MathF.Min(half.X / MathF.Abs(cos), half.Y / MathF.Abs(sin)));
        }
        return [.. ends.OrderBy(end => MathF.Atan2(end.Y, end.X))];
    }

    static IEnumerable<int> Triangles(int rays)
    {
        for (int ring = 0; ring + 1 < rings.Length; ring++)
        for (int ray = 0; ray < rays; ray++)
        {
            int here = ring * rays + ray;
            int beside = ring * rays + (ray + 1) % rays;
            int[] cell =
                ring == 0 ? [here, beside + rays, here + rays]
                : (ring + ray) % 2 == 0 ? [here, beside + rays, here + rays, here, beside, beside + rays]
                : [here, beside, here + rays, beside, beside + rays, here + rays];
            foreach (int corner in cell)
                yield return corner;
        }
    }
}
