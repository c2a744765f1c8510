namespace Vorn;

/// <summary>A picture: rows of RGBA bytes, the lowest row first.</summary>
public class Texture : Asset
{
    public Texture(int w, int h, byte[] rgba) { Width = w; Height = h; Pixels = rgba; }
    protected Texture(int w, int h) { Width = w; Height = h; }
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    public byte[]? Pixels { get; set; }
    public int Version { get; private set; }
    public bool Smooth { get; set; } = true;
    public bool Repeats { get; set; }
    public void Upload() => Version++;
    public byte[] ToPng() => [];
}

/// <summary>A picture that cameras and copies draw into.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int w, int h, int depthBits, bool halfFloat) : base(w, h) { DepthBits = depthBits; HalfFloat = halfFloat; }
    public int DepthBits { get; }
    public bool HalfFloat { get; }
    public void Release() { }
}

/// <summary>Sprites of one texture by name.</summary>
public sealed class Atlas : Asset
{
    public Sprite? Get(string name) => null;
}

public sealed class Sprite : Asset
{
    public Texture Texture { get; internal set; } = null!;
    public Rect Pixels { get; internal set; }
    public Rect Uv { get; internal set; }
    /// <summary>Left, bottom, right, top in pixels.</summary>
    public Vector4 Border { get; internal set; }
    public float PixelsPerUnit { get; internal set; } = 1f;
}
