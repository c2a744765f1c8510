using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Draws the game's panel: one corner cut off like that of a broken tile, and a fine line inside the edge.
/// </summary>
static class PanelPicture
{
    const int Size = 96;
    const int Border = 28;
    const int Cut = 18;

    /// <summary>Turns a sum of x and y into a distance from a line at 45 degrees.</summary>
    const float Diagonal = 0.7071f;

    static readonly Dictionary<(Color, Color, bool), Sprite> made = [];

    public static Sprite Make(Color fill, Color line) => Draw(fill, line, false);

    public static Sprite Disc(Color fill, Color line) => Draw(fill, line, true);

    static Sprite Draw(Color fill, Color line, bool round)
    {
        if (made.TryGetValue((fill, line, round), out Sprite? sprite))
            return sprite;

        int fine = round ? 4 : 1; // a disc is stretched as a whole, and so needs more pixels
        int size = Size * fine;
        byte[] pixels = new byte[size * size * 4];
        for (int y = 0; y < size; y++)
        for (int x = 0; x < size; x++)
        {
            var at = new Vector2(x + 0.5f, y + 0.5f) / fine;
            float inside = round ? Size / 2 - 1 - Vector2.Distance(at, new(Size / 2)) : Inside(at);
            float onLine = Math.Clamp((1 - MathF.Abs(inside - 6)) * fine + 0.5f, 0, 1) * line.A;
            Color c = Color.Lerp(fill, line with { A = 1 }, onLine);
            int i = (y * size + x) * 4;
            pixels[i] = Byte(c.R);
            pixels[i + 1] = Byte(c.G);
            pixels[i + 2] = Byte(c.B);
            pixels[i + 3] = Byte(c.A * Math.Clamp(inside * fine, 0, 1));
        }
        sprite = new Sprite(
            "panel",
            new Texture(size, size, pixels),
            new Rect(0, 0, size, size),
            round ? default : new Vector4(Border)
        );
        return made[(fill, line, round)] = sprite;
    }

    /// <summary>How far a point lies inside the edge; the upper right corner is the cut one.</summary>
    static float Inside(Vector2 p)
    {
        float sides = Math.Min(Math.Min(p.X, Size - p.X), Math.Min(p.Y, Size - p.Y)) - 1;
        return Math.Min(sides, (Size - p.X + Size - p.Y - Cut) * Diagonal - 1);
    }

    static byte Byte(float v) => (byte)MathF.Round(Math.Clamp(v, 0, 1) * 255);
}
