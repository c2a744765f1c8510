namespace Orvel.Packing;

/// <summary>Paints shapes with smooth edges, one over the other.</summary>
/// <param name="fine">Pixels for each unit in which shapes are given.</param>
sealed class Painter(int width, int height, int fine = 1)
{
    readonly Vector4[] pixels = new Vector4[width * fine * height * fine]; // colour times alpha, upper row first

    public int PixelWidth => width * fine;
    public int PixelHeight => height * fine;

    public Painter Copy()
    {
        var copy = new Painter(width, height, fine);
        pixels.CopyTo(copy.pixels, 0);
        return copy;
    }

    public Painter Fill(Shape shape, Color color, float soft = 0) => Fill(shape, _ => color, soft);

    /// <param name="soft">Units over which the edge fades out.</param>
    public Painter Fill(Shape shape, Func<Vector2, Color> color, float soft = 0)
    {
        for (int y = 0; y < PixelHeight; y++)
        for (int x = 0; x < PixelWidth; x++)
        {
            var at = new Vector2(x + 0.5f, y + 0.5f) / fine;
            float distance = shape(at);
            float cover = Math.Clamp(0.5f - (soft > 0 ? distance / soft : distance * fine), 0, 1);
            if (cover <= 0)
            {
                // Far from the shape, the next pixels are also outside it, and are skipped. This goes only half the
                // distance to the shape, as not all shapes measure it exactly.
                x += (int)(Math.Clamp(distance - soft, 0, width) * fine / 2);
                continue;
            }

            if (soft > 0)
                cover = cover * cover * (3 - 2 * cover);
            var c = color(at);
            float alpha = Math.Clamp(c.A, 0, 1) * cover;
            ref var pixel = ref pixels[y * PixelWidth + x];
            pixel = new Vector4(c.R * alpha, c.G * alpha, c.B * alpha, alpha) + pixel * (1 - alpha);
        }
        return this;
    }

    /// <summary>Writes the picture into the pixels of a texture: straight alpha, the lowest row first.</summary>
    public void CopyTo(byte[] into, int stride, int left, int low)
    {
        for (int y = 0; y < PixelHeight; y++)
        for (int x = 0; x < PixelWidth; x++)
        {
            var p = pixels[(PixelHeight - 1 - y) * PixelWidth + x];
            int i = (low + y) * stride + (left + x) * 4;
            float back = p.W > 0 ? 255 / p.W : 0;
            (into[i], into[i + 1], into[i + 2], into[i + 3]) = (
                Byte(p.X * back),
                Byte(p.Y * back),
                Byte(p.Z * back),
                Byte(p.W * 255)
            );
        }
    }

    public Texture ToTexture()
    {
        byte[] bytes = new byte[PixelWidth * PixelHeight * 4];
        CopyTo(bytes, PixelWidth * 4, 0, 0);
        return new Texture(PixelWidth, PixelHeight, bytes);
    }

    static byte Byte(float v) => (byte)Math.Clamp(v + 0.5f, 0, 255);

    public static Func<Vector2, Color> Down(Color top, Color bottom, float from, float to) =>
        p => Color.Lerp(top, bottom, (p.Y - from) / (to - from));
}
