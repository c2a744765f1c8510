using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>One texture on the graphics card.</summary>
sealed unsafe class GpuTexture : GpuObject
{
    uint id;
    int width;
    int height;
    bool? repeats;

    public uint Id => id;
    public int Version { get; private set; } = -1;

    public void Take(Texture texture)
    {
        bool hasChanged = Version >= 0;
        (int first, int rows) = texture.Version == Version + 1 ? texture.ChangedRows : (0, texture.Height);
        Version = texture.Version;
        if (id == 0)
            id = Gl.New(Gl.GenTextures);
        Gl.BindTexture(GL_TEXTURE_2D, id);

        int w = Math.Max(1, texture.Width);
        int h = Math.Max(1, texture.Height);
        byte[]? pixels = texture.Pixels is { } given && given.Length >= w * h * 4 ? given : null;
        fixed (byte* p = pixels)
        {
            if (w == width && h == height && p != null)
                Gl.TexSubImage2D(
                    GL_TEXTURE_2D,
                    0,
                    0,
                    first,
                    w,
                    rows,
                    GL_RGBA,
                    GL_UNSIGNED_BYTE,
                    p + (nint)first * w * 4
                );
            else
                Gl.TexImage2D(GL_TEXTURE_2D, 0, (int)GL_RGBA8, w, h, 0, GL_RGBA, GL_UNSIGNED_BYTE, p);
        }
        width = w;
        height = h;

        // Mipmaps are for what is seen from afar. A texture that changes, such as a glyph page or a film, is mostly
        // shown at its size, and does without. A single pixel is not smoothed: it would look the same, but cost time
        // where the processor draws.
        bool smooth = texture.Smooth && w * h > 1;
        bool levels = smooth && !hasChanged;
        if (levels)
            Gl.GenerateMipmap(GL_TEXTURE_2D);
        uint near = smooth ? GL_LINEAR : GL_NEAREST;
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, (int)near);
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, (int)(levels ? GL_LINEAR_MIPMAP_LINEAR : near));
    }

    /// <summary>Sets whether the texture repeats beyond its edges, which may change without its pixels.</summary>
    public void SetEdges(Texture texture)
    {
        if (texture.Repeats == repeats)
            return;

        repeats = texture.Repeats;
        int wrap = (int)(texture.Repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
        Gl.BindTexture(GL_TEXTURE_2D, id);
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    }

    protected override void Release() => Gl.Delete(Gl.DeleteTextures, ref id);
}
