namespace Orvel;

/// <summary>A texture cut to a convex polygon.</summary>
public sealed class UITextureConvex : RawImage
{
    /// <summary>In order around the outline, as fractions of the rectangle.</summary>
    public List<Vector2> lstCorners = [];

    protected override void Fill(UiMesh mesh)
    {
        if (!Texture.IsAlive() || lstCorners.Count < 3)
            return;

        var rect = Rect.Rect;
        int first = mesh.Count;
        foreach (var corner in lstCorners)
            mesh.Add(new Vector2(rect.X, rect.Y) + rect.Size * corner, Color, corner);
        for (int k = 1; k < lstCorners.Count - 1; k++)
            mesh.Triangle(first, first + k, first + k + 1);
    }
}
