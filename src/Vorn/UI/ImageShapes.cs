namespace Vorn;

/// <summary>The geometry of sliced, tiled and filled images.</summary>
static class ImageShapes
{
    const int MostTiles = 4096;

    /// <summary>Corners keep their size, edges stretch along one axis, the middle along both.</summary>
    internal static void Sliced(UiMesh mesh, Rect at, Sprite sprite, Color color)
    {
        var border = sprite.Border / sprite.PixelsPerUnit;
        // A rectangle smaller than its borders shows them smaller.
        float wide = border.X + border.Z;
        float high = border.Y + border.W;
        if (wide > at.Width && wide > 0)
        {
            border.X *= at.Width / wide;
            border.Z *= at.Width / wide;
        }
        if (high > at.Height && high > 0)
        {
            border.Y *= at.Height / high;
            border.W *= at.Height / high;
        }

        var uv = sprite.Uv;
        float u = uv.Width / sprite.Pixels.Width;
        float v = uv.Height / sprite.Pixels.Height;
        Span<float> x = [at.X, at.X + border.X, at.Right - border.Z, at.Right];
        Span<float> y = [at.Y, at.Y + border.Y, at.Top - border.W, at.Top];
        Span<float> us = [uv.X, uv.X + sprite.Border.X * u, uv.Right - sprite.Border.Z * u, uv.Right];
        Span<float> vs = [uv.Y, uv.Y + sprite.Border.Y * v, uv.Top - sprite.Border.W * v, uv.Top];

        int first = mesh.Count;
        for (int j = 0; j < 4; j++)
        for (int i = 0; i < 4; i++)
            mesh.Add(new(x[i], y[j]), color, new(us[i], vs[j]));
        for (int j = 0; j < 3; j++)
        for (int i = 0; i < 3; i++)
        {
            if (x[i + 1] <= x[i] || y[j + 1] <= y[j])
                continue;

            int a = first + j * 4 + i;
            mesh.Triangle(a, a + 4, a + 5);
            mesh.Triangle(a, a + 5, a + 1);
        }
    }

    /// <summary>
    /// Repeats the sprite in its own size from the lower left; the last copies are cut. If too many copies would be
    /// needed, the sprite is stretched instead.
    /// </summary>
    internal static void Tiled(UiMesh mesh, Rect at, Sprite sprite, Color color)
    {
        float w = sprite.Pixels.Width / sprite.PixelsPerUnit;
        float h = sprite.Pixels.Height / sprite.PixelsPerUnit;
        if (w <= 0 || h <= 0 || at.Width / w * (at.Height / h) > MostTiles)
        {
            mesh.Quad(at, sprite.Uv, color);
            return;
        }
        var uv = sprite.Uv;
        for (float y = at.Y; y < at.Top; y += h)
        for (float x = at.X; x < at.Right; x += w)
        {
            float cutX = Math.Min(1, (at.Right - x) / w);
            float cutY = Math.Min(1, (at.Top - y) / h);
            mesh.Quad(new(x, y, w * cutX, h * cutY), new(uv.X, uv.Y, uv.Width * cutX, uv.Height * cutY), color);
        }
    }

    internal static void Filled(UiMesh mesh, Rect at, Rect uv, Color color, FillWay way, bool reverse, float amount)
    {
        if (amount <= 0)
            return;

        if (way == FillWay.Radial)
        {
            Radial(mesh, at, uv, color, reverse, amount);
            return;
        }
        float from = reverse ? 1 - amount : 0;
        if (way == FillWay.Horizontal)
            mesh.Quad(
                new(at.X + at.Width * from, at.Y, at.Width * amount, at.Height),
                new(uv.X + uv.Width * from, uv.Y, uv.Width * amount, uv.Height),
                color
            );
        else
            mesh.Quad(
                new(at.X, at.Y + at.Height * from, at.Width, at.Height * amount),
                new(uv.X, uv.Y + uv.Height * from, uv.Width, uv.Height * amount),
                color
            );
    }

    /// <summary>
    /// A fan of triangles around the centre: from the top to where the hand of a clock would point, by way of the
    /// corners between.
    /// </summary>
    static void Radial(UiMesh mesh, Rect at, Rect uv, Color color, bool reverse, float amount)
    {
        int first = mesh.Count;
        Add(mesh, at, uv, color, default);
        Add(mesh, at, uv, color, new(0, 1));
        for (int corner = 0; corner < 4 && amount > 0.125f + corner * 0.25f; corner++)
            Add(mesh, at, uv, color, Turned(new(corner < 2 ? 1 : -1, corner is 0 or 3 ? 1 : -1), reverse));
        var (x, y) = MathF.SinCos(amount * MathF.Tau);
        var hand = new Vector2(x, y) / Math.Max(MathF.Abs(x), MathF.Abs(y));
        Add(mesh, at, uv, color, Turned(hand, reverse));
        for (int i = first + 1; i < mesh.Count - 1; i++)
            mesh.Triangle(first, i, i + 1);
    }

    static Vector2 Turned(Vector2 p, bool reverse) => reverse ? p with { X = -p.X } : p;

    /// <summary>Adds the point p, which goes from −1 to 1 on both axes of the rectangle.</summary>
    static void Add(UiMesh mesh, Rect at, Rect uv, Color color, Vector2 p)
    {
        var part = p * 0.5f + new Vector2(0.5f);
        mesh.Add(
            new(at.X + at.Width * part.X, at.Y + at.Height * part.Y),
            color,
            new(uv.X + uv.Width * part.X, uv.Y + uv.Height * part.Y)
        );
    }
}
