using Jitter2.Collision.Shapes;

namespace Vorn;

/// <summary>
/// The triangles of a mesh. Making and moving it takes time for each triangle: it is meant for stages, which stand
/// still.
/// </summary>
public sealed class MeshSolid : Solid
{
    [Data]
    public Mesh? Mesh
    {
        get;
        set => Set(ref field, value);
    }

    private protected override Vector3 Middle => default;

    private protected override RigidBodyShape[] MakeShapes(Vector3 scale)
    {
        if (!Mesh.IsAlive() || Mesh.IndexCount < 3)
            return [];

        var corners = new Vector3[Mesh.VertexCount];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Mesh.Vertices[i] * scale;
        int[] triangles = Mesh.Triangles.AsSpan(0, Mesh.IndexCount / 3 * 3).ToArray();
        foreach (int corner in triangles)
        {
            if ((uint)corner < (uint)corners.Length)
                continue;

            Report.Error(
                $"solid {Node.Name}: mesh {Mesh.Name} has a triangle with corner {corner} of {corners.Length}"
            );
            return [];
        }
        if (scale.X * scale.Y * scale.Z < 0) // mirroring turns the triangles inside out
            for (int i = 0; i < triangles.Length; i += 3)
                (triangles[i], triangles[i + 1]) = (triangles[i + 1], triangles[i]);
        return [.. TriangleShape.CreateAllShapes(TriangleMesh.Create<Vector3>(corners, triangles, true))];
    }
}
