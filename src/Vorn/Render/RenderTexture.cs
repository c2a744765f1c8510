namespace Vorn;

/// <summary>A picture that cameras and copies draw into.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int w, int h, int depthBits, bool halfFloat)
        : base(w, h)
    {
        DepthBits = depthBits;
        HalfFloat = halfFloat;
    }

    public int DepthBits { get; }
    public bool HalfFloat { get; }

    /// <summary>Gives the platform's memory back; the next drawing into it takes new memory.</summary>
    public void Release() => Engine.Current?.Platform.Forget(this);
}
