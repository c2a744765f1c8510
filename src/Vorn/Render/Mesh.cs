namespace Vorn;

/// <summary>
/// Triangles and the data of their vertices. Seen from its front, a triangle's vertices run clockwise.
/// </summary>
public sealed class Mesh : Asset
{
    /// <summary>Whether the mesh changes often; the platform then keeps it in memory that suits this.</summary>
    public bool Dynamic { get; set; }
    public Vector3[] Vertices { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector2[] Uvs { get; set; } = [];

    /// <summary>
    /// Second texture coordinates: positions in the light map. In the mesh of a canvas, X is the number of a texture.
    /// </summary>
    public Vector2[] LightUvs { get; set; } = [];
    public Color[] Colors { get; set; } = [];
    public int[] Triangles { get; set; } = [];

    /// <summary>
    /// Four bone numbers for each vertex, with their weights in <see cref="BoneWeights"/>; empty without a skin.
    /// </summary>
    public Vector4[] BoneIndices { get; set; } = [];
    public Vector4[] BoneWeights { get; set; } = [];
    public Matrix4x4[] BindPoses { get; set; } = [];

    /// <summary>
    /// The same shape in fewer triangles, for when it is small in the picture. Null if there is none.
    /// </summary>
    public Mesh? LowDetail { get; set; }

    /// <summary>
    /// How far the shape of <see cref="LowDetail"/> differs from this one, in the mesh's own units. LowDetail is drawn
    /// where the difference is too small to be seen.
    /// </summary>
    public float LowDetailError { get; set; }
    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }

    /// <summary>Grows with each upload, so that a platform notices when its copy is out of date.</summary>
    public int Version { get; private set; }

    /// <summary>In the mesh's own space, as of the last upload.</summary>
    public Box Bounds { get; private set; }

    /// <summary>
    /// Empties all arrays, so that the next shape does not keep data of this one, such as its colours.
    /// </summary>
    public void Clear()
    {
        Vertices = [];
        Normals = [];
        Uvs = [];
        LightUvs = [];
        Colors = [];
        Triangles = [];
        BoneIndices = [];
        BoneWeights = [];
        BindPoses = [];
        Upload(0, 0);
    }

    public void Upload() => Upload(Vertices.Length, Triangles.Length);

    /// <summary>
    /// Makes changes visible to the platform, which then uses only this many vertices and indices from the start of the
    /// arrays.
    /// </summary>
    public void Upload(int vertices, int indices)
    {
        VertexCount = Math.Clamp(vertices, 0, Vertices.Length);
        IndexCount = Math.Clamp(indices, 0, Triangles.Length);
        Version++;
        Bounds = Measure(Vertices.AsSpan(0, VertexCount));
    }

    static Box Measure(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            return default;

        Vector3 min = points[0];
        Vector3 max = points[0];
        foreach (ref readonly var p in points[1..])
        {
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        return new Box(min, max);
    }
}
