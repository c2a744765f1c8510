namespace Vorn;

/// <summary>A picture that cameras and copies draw into. Content describes one in a ".target.json".</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int w, int h, int depthBits, bool halfFloat)
        : base(w, h)
    {
        DepthBits = depthBits;
        HalfFloat = halfFloat;
    }

    /// <summary>0 means no depth buffer, for a texture into which nothing solid is drawn.</summary>
    public int DepthBits { get; }
    public bool HalfFloat { get; }

    /// <summary>Its size as a share of the window's, which it then follows; 0 for a fixed size.</summary>
    public float ScreenShare { get; private init; }

    public override int Width => ScreenShare > 0 ? ShareOf(Draw.PixelWidth) : base.Width;
    public override int Height => ScreenShare > 0 ? ShareOf(Draw.PixelHeight) : base.Height;

    /// <summary>A picture that keeps this share of the window's width and height.</summary>
    public static RenderTexture OfScreen(float share, int depthBits = 0, bool halfFloat = false) =>
        new(1, 1, depthBits, halfFloat) { ScreenShare = share };

    /// <summary>Gives the platform's memory back; the next drawing into it takes new memory.</summary>
    public void Release() => Engine.Current?.Platform.Forget(this);

    int ShareOf(int pixels) => Math.Clamp((int)(pixels * ScreenShare), 1, MaxSize);
}
