namespace Vorn;

/// <summary>A named part of a texture.</summary>
public sealed class Sprite : Asset
{
    public Sprite(string name, Texture texture, Rect pixels, Vector4 border = default, float pixelsPerUnit = 1f)
    {
        Name = name;
        Texture = texture;
        Pixels = pixels;
        Uv = new Rect(
            pixels.X / texture.Width,
            pixels.Y / texture.Height,
            pixels.Width / texture.Width,
            pixels.Height / texture.Height
        );
        Border = border;
        PixelsPerUnit = pixelsPerUnit;
    }

    public Texture Texture { get; }

    /// <summary>Counted from the lower left of the texture.</summary>
    public Rect Pixels { get; }
    public Rect Uv { get; }

    /// <summary>Left, bottom, right, top in pixels.</summary>
    public Vector4 Border { get; }
    public float PixelsPerUnit { get; }
}
