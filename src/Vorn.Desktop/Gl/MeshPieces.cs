namespace Vorn.Desktop;

/// <summary>
/// Cuts a large still mesh into runs of triangles with a box each, so that those outside of the picture can be skipped.
/// A stage may be one mesh that is several screens wide. Where the processor draws, it would otherwise work on all
/// vertices of that mesh, on one core.
/// </summary>
static class MeshPieces
{
    /// <summary>Indices in a piece; the last may have fewer.</summary>
    public const int Length = 3 * 256;

    /// <summary>A mesh of fewer pieces is drawn whole.</summary>
    const int Fewest = 16;

    /// <summary>
    /// Added to the boxes on each side, in the mesh's own units: an outline stands a little outside of its mesh.
    /// </summary>
    const float Margin = 0.2f;

    /// <summary>The boxes of a mesh's pieces; none if the mesh is small, changes or has bones.</summary>
    public static Box[] Of(Mesh mesh, int indexCount, bool skinned)
    {
        if (mesh.Dynamic || skinned || indexCount < Fewest * Length)
            return [];

        var boxes = new Box[(indexCount + Length - 1) / Length];
        for (int piece = 0; piece < boxes.Length; piece++)
        {
            var min = new Vector3(float.MaxValue);
            var max = new Vector3(float.MinValue);
            int end = Math.Min((piece + 1) * Length, indexCount);
            for (int i = piece * Length; i < end; i++)
            {
                Vector3 corner = mesh.Vertices[Math.Clamp(mesh.Triangles[i], 0, mesh.Vertices.Length - 1)];
                min = Vector3.Min(min, corner);
                max = Vector3.Max(max, corner);
            }

            boxes[piece] = new Box(min - new Vector3(Margin), max + new Vector3(Margin));
        }

        return boxes;
    }

    /// <summary>False when the whole box lies beyond one edge of the picture.</summary>
    public static bool MayBeSeen(in Box box, in Matrix4x4 toScreen)
    {
        // How far the innermost corner is inside of the left, right, lower and upper edge.
        var inside = new Vector4(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            float x = (corner & 1) == 0 ? box.Min.X : box.Max.X;
            float y = (corner & 2) == 0 ? box.Min.Y : box.Max.Y;
            float z = (corner & 4) == 0 ? box.Min.Z : box.Max.Z;
            Vector4 at = Vector4.Transform(new Vector3(x, y, z), toScreen);
            inside = Vector4.Max(inside, new Vector4(at.W + at.X, at.W - at.X, at.W + at.Y, at.W - at.Y));
        }

        return Vector4.GreaterThanOrEqualAll(inside, Vector4.Zero);
    }
}
