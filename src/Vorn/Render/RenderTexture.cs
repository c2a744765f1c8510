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

    /// <summary>0 means no depth buffer, which is enough for canvases and copies.</summary>
    public int DepthBits { get; }
    public bool HalfFloat { get; }

    /// <summary>
    /// If not 0, the texture is as large as this fraction of the game's picture, also after the picture was resized.
    /// </summary>
    public float ScreenShare { get; private init; }

    public override int Width => ScreenShare > 0 ? ShareOf(Draw.PixelWidth) : base.Width;
    public override int Height => ScreenShare > 0 ? ShareOf(Draw.PixelHeight) : base.Height;

    /// <summary>Makes a texture that keeps this fraction of the width and height of the game's picture.</summary>
    public static RenderTexture OfScreen(float share, int depthBits = 0, bool halfFloat = false) =>
        new(1, 1, depthBits, halfFloat) { ScreenShare = share };

    /// <summary>Frees the texture's memory on the platform. Drawing into the texture again takes new memory.</summary>
    public void Release() => Engine.Current?.Platform.Forget(this);

    int ShareOf(int pixels) => Math.Clamp((int)(pixels * ScreenShare), 1, MaxSize);
}
