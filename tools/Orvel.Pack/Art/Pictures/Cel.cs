namespace Orvel.Packing;

/// <summary>
/// A picture that is put together from painted pieces, such as a frame of a film. That is far quicker than painting the
/// pieces again for each frame.
/// </summary>
sealed class Cel(int width, int height)
{
    /// <summary>RGBA, the lowest row first.</summary>
    readonly byte[] pixels = new byte[width * height * 4];

    /// <summary>Begins with a copy of a whole picture.</summary>
    public Cel(Texture background)
        : this(background.Width, background.Height) => background.Pixels!.CopyTo(pixels, 0);

    /// <summary>
    /// Draws a piece over what is there. Its middle is at this position, counted from the upper left.
    /// </summary>
    public Cel Lay(Texture piece, float x, float y, float scale = 1, float alpha = 1)
    {
        var size = new Vector2(piece.Width, piece.Height) * scale;
        var corner = new Vector2(x, height - y) - size / 2;
        int right = Math.Min((int)(corner.X + size.X), width);
        int top = Math.Min((int)(corner.Y + size.Y), height);
        for (int row = Math.Max((int)corner.Y, 0); row < top && alpha > 0; row++)
        for (int column = Math.Max((int)corner.X, 0); column < right; column++)
        {
            Vector2 from = (new Vector2(column, row) - corner) / scale;
            Vector4 color = scale == 1 ? Nearest(piece, from) : Sample(piece, from);
            float cover = color.W / byte.MaxValue * alpha;
            if (cover <= 0)
                continue;

            int at = (row * width + column) * 4;
            for (int channel = 0; channel < 3; channel++)
                pixels[at + channel] = (byte)float.Lerp(pixels[at + channel], color[channel], cover);
            pixels[at + 3] = byte.MaxValue;
        }
        return this;
    }

    /// <summary>Dims the whole picture; 0 is black.</summary>
    public Cel Dim(float light)
    {
        for (int at = 0; at < pixels.Length && light < 1; at++)
            if (at % 4 < 3)
                pixels[at] = (byte)(pixels[at] * light);
        return this;
    }

    public Texture ToTexture() => new(width, height, pixels);

    static Vector4 Nearest(Texture piece, Vector2 at) =>
        Texel(piece.Pixels!, ((int)at.Y * piece.Width + (int)at.X) * 4);

    static Vector4 Sample(Texture piece, Vector2 at)
    {
        at = Vector2.Clamp(at, Vector2.Zero, new Vector2(piece.Width, piece.Height) - new Vector2(1.001f));
        int first = ((int)at.Y * piece.Width + (int)at.X) * 4;
        int above = first + piece.Width * 4;
        float across = at.X - (int)at.X;
        Vector4 lower = Vector4.Lerp(Texel(piece.Pixels!, first), Texel(piece.Pixels!, first + 4), across);
        Vector4 upper = Vector4.Lerp(Texel(piece.Pixels!, above), Texel(piece.Pixels!, above + 4), across);
        return Vector4.Lerp(lower, upper, at.Y - (int)at.Y);
    }

    static Vector4 Texel(byte[] pixels, int at) => new(pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]);
}
