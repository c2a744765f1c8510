namespace Orvel;

/// <summary>A polygon of twelve corners on the ellipse inside a rectangle.</summary>
static class RoundShape
{
    const float SIN_A12 = 0.5000001f;
    const float COS_A12 = 0.8660253f;

    /// <summary>From the top, clockwise.</summary>
    static readonly Vector2[] corners =
    [
        new(0, 1),
        new(SIN_A12, COS_A12),
        new(COS_A12, SIN_A12),
        new(1, 0),
        new(COS_A12, -SIN_A12),
        new(SIN_A12, -COS_A12),
        new(0, -1),
        new(-SIN_A12, -COS_A12),
        new(-COS_A12, -SIN_A12),
        new(-1, 0),
        new(-COS_A12, SIN_A12),
        new(-SIN_A12, COS_A12),
    ];

    /// <summary>
    /// Adds the polygon within a rectangle. The part of the texture to show is given by its centre and half its size.
    /// </summary>
    public static void Fill(UiMesh mesh, Rect at, Color color, Vector2 uv, Vector2 halfUv)
    {
        int first = mesh.Count;
        foreach (var corner in corners)
            mesh.Add(at.Center + corner * at.Size * 0.5f, color, uv + corner * halfUv);
        for (int k = 1; k < corners.Length - 1; k++)
            mesh.Triangle(first, first + k, first + k + 1);
    }
}
