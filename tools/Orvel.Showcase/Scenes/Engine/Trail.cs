/*
 * Keeps the last 28 positions of the node, newest first, and rebuilds a strip mesh that faces the
 * camera from them in each late step. OnFirstStep writes what stays the same, the triangles and
 * texture coordinates; OnLateStep then rewrites vertices and colours and uploads them. The scene
 * needs a node named Camera.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Draws a band along the way that its node took, wide and bright near the node, then thin and dark.</summary>
sealed class Trail : Component
{
    const int Points = 28;
    const float Width = 0.18f;

    /// <summary>The two triangles between a pair of vertices and the next.</summary>
    static readonly int[] quad = [0, 1, 2, 2, 1, 3];

    readonly Vector3[] way = new Vector3[Points];
    readonly Mesh mesh = new()
    {
        Dynamic = true,
        Name = "trail",
        Vertices = new Vector3[Points * 2],
        Uvs = new Vector2[Points * 2],
        Colors = new Color[Points * 2],
        Triangles = new int[(Points - 1) * 6],
    };

    protected override void OnFirstStep()
    {
        // Without this the points not yet walked would lie at the world origin, and the band would
        // reach there at first.
        Array.Fill(way, Node.Position);
        for (int i = 0; i + 1 < Points; i++)
        for (int k = 0; k < 6; k++)
            mesh.Triangles[i * 6 + k] = i * 2 + quad[k];
        for (int i = 0; i < Points * 2; i++)
            mesh.Uvs[i] = new Vector2(0.5f, i & 1); // soft at both sides
        var band = new Node("Band").Add<MeshRenderer>();
        band.Mesh = mesh;
        band.Shared = new Material(Shader.Find("Effect/Spark"));
    }

    protected override void OnLateStep()
    {
        Array.Copy(way, 0, way, 1, Points - 1);
        way[0] = Node.Position;
        Vector3 eye = Scenes.Find("Camera")!.Position;
        for (int i = 0; i < Points; i++)
        {
            Vector3 along = way[Math.Max(0, i - 1)] - way[Math.Min(Points - 1, i + 1)];
            float rest = 1 - i / (Points - 1f);
            Vector3 side = Num.Unit(Vector3.Cross(along, way[i] - eye)) * (Width * rest);
            mesh.Vertices[i * 2] = way[i] - side;
            mesh.Vertices[i * 2 + 1] = way[i] + side;
            // Fades out towards the tail and in over the first five points: i = 0 gives 0, i = 5
            // about 0.66, i = 27 gives 0.
            float alpha = rest * rest * Math.Min(1, i / 5f);
            Color color = Color.Lerp(Palette.Vermilion, Palette.Flame, rest) with { A = alpha };
            mesh.Colors[i * 2] = color;
            mesh.Colors[i * 2 + 1] = color;
        }
        mesh.Upload();
    }
}
