namespace Orvel;

/// <summary>
/// Breaks a mesh into its triangles. The effect's animations push the triangles apart by <see cref="vFacetOffset"/>,
/// and spin them by <see cref="vFacetRot"/>.
/// </summary>
public sealed class EfShatter : Component
{
    const float Third = 0.333f;

    /// <summary>The mesh that breaks; it needs texture coordinates and normals.</summary>
    public Mesh? mMeshSrc;

    /// <summary>Factor on the position of each triangle's centre; 1 leaves the triangle in place.</summary>
    public Vector3 vFacetOffset = Vector3.One;

    /// <summary>Factor on each triangle's own rotation about each axis; 0 for no spin.</summary>
    public Vector3 vFacetRot;

    /// <summary>The mesh from which the triangles were made.</summary>
    Mesh? mBroken;
    Mesh? mRenderMesh;
    ShatterTriangle[] arTriangle = [];

    protected override void OnRenewed()
    {
        if (mBroken != mMeshSrc)
            arTriangle = [];
        else if (mBroken != null && Node.Get<MeshRenderer>() is { } renderer)
            renderer.Mesh = mRenderMesh;
    }

    protected override void OnFirstStep() => UpdateMesh();

    protected override void OnLateStep() => UpdateMesh();

    public void RebuildMeshData()
    {
        if (Prepare())
            UpdateMesh();
    }

    bool Prepare()
    {
        if (mMeshSrc is not { } source || Node.Get<MeshRenderer>() is not { } renderer)
            return false;

        int corners = source.Triangles.Length / 3 * 3;
        if (source.Uvs.Length < source.Vertices.Length || source.Normals.Length < source.Vertices.Length)
        {
            LogMgr.LogOnce(
                LogMgr.LOG_DEVELOPER,
                $"mesh without texture coordinates or normals cannot break:{source.Name}"
            );
            return false;
        }
        Engine.Destroy(mRenderMesh);
        mRenderMesh = new()
        {
            Dynamic = true,
            Vertices = new Vector3[corners],
            Normals = new Vector3[corners],
            Uvs = new Vector2[corners],
            Triangles = [.. Enumerable.Range(0, corners)],
        };
        for (int i = 0; i < corners; i++)
            mRenderMesh.Uvs[i] = source.Uvs[source.Triangles[i]];
        arTriangle = new ShatterTriangle[corners / 3];
        for (int k = 0; k < arTriangle.Length; k++)
            arTriangle[k] = Facet(source, k);
        renderer.Mesh = mRenderMesh;
        mBroken = source;
        return true;
    }

    static ShatterTriangle Facet(Mesh source, int k)
    {
        int a = source.Triangles[3 * k];
        int b = source.Triangles[3 * k + 1];
        int c = source.Triangles[3 * k + 2];
        var center = (source.Vertices[a] + source.Vertices[b] + source.Vertices[c]) * Third;
        return new()
        {
            center = center,
            p1 = source.Vertices[a] - center,
            p2 = source.Vertices[b] - center,
            p3 = source.Vertices[c] - center,
            normal = Num.Unit(source.Normals[a] + source.Normals[b] + source.Normals[c]),
            rot_base =
                360 * new Vector3(Wrap(center.X + k * 0.19f), Wrap(center.Y + k * 0.23f), Wrap(center.Z + k * 0.29f)),
        };
    }

    /// <summary>
    /// Wraps a number into the range from -1 to 1. The triangles' rotations are based on such numbers: they look
    /// random, but are the same each time.
    /// </summary>
    static float Wrap(float v) => v - 2 * MathF.Floor(v / 2) - 1;

    public void UpdateMesh()
    {
        if (arTriangle.Length == 0 && !Prepare())
            return;

        Vector3[] corners = mRenderMesh!.Vertices;
        Vector3[] normals = mRenderMesh.Normals;
        for (int k = 0; k < arTriangle.Length; k++)
        {
            ref readonly var facet = ref arTriangle[k];
            var at = facet.center * vFacetOffset;
            var turn = Num.Euler(facet.rot_base * vFacetRot);
            corners[3 * k] = at + Vector3.Transform(facet.p1, turn);
            corners[3 * k + 1] = at + Vector3.Transform(facet.p2, turn);
            corners[3 * k + 2] = at + Vector3.Transform(facet.p3, turn);
            normals.AsSpan(3 * k, 3).Fill(Vector3.Transform(facet.normal, turn));
        }
        mRenderMesh.Upload();
    }

    protected override void OnRemoved() => Engine.Destroy(mRenderMesh);
}
