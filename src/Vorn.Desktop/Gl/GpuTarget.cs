using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>A colour texture to draw into, with a depth buffer and smooth edges where wanted.</summary>
sealed unsafe class GpuTarget : GpuObject
{
    uint frame;
    uint color;
    uint smoothFrame;
    uint smoothColor;
    uint depth;
    bool hasDepth;
    bool half;

    /// <summary>Something was drawn into the samples that <see cref="Finish"/> has not averaged yet.</summary>
    bool stale;
    int samples = -1;

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Calls <see cref="Finish"/>, and returns OpenGL's id of the colour texture.</summary>
    public uint Color
    {
        get
        {
            Finish();
            return color;
        }
    }

    /// <summary>Calls <see cref="Finish"/>, and returns OpenGL's id of the frame buffer to read from.</summary>
    public uint Readable
    {
        get
        {
            Finish();
            return frame;
        }
    }

    /// <summary>Makes new, empty buffers if the size or any other setting has changed.</summary>
    public void Fit(int width, int height, bool wantsDepth, bool wantsHalf, int wantedSamples)
    {
        width = Math.Max(1, width);
        height = Math.Max(1, height);
        if (
            width == Width
            && height == Height
            && wantsDepth == hasDepth
            && wantsHalf == half
            && wantedSamples == samples
        )
            return;

        Release();
        Width = width;
        Height = height;
        hasDepth = wantsDepth;
        half = wantsHalf;
        samples = wantedSamples;
        stale = false;

        color = Gl.New(Gl.GenTextures);
        Gl.BindTexture(GL_TEXTURE_2D, color);
        Gl.TexImage2D(
            GL_TEXTURE_2D,
            0,
            (int)(half ? GL_RGBA16F : GL_RGBA8),
            width,
            height,
            0,
            GL_RGBA,
            half ? GL_FLOAT : GL_UNSIGNED_BYTE,
            null
        );
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, (int)GL_LINEAR);
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, (int)GL_LINEAR);
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, (int)GL_CLAMP_TO_EDGE);
        Gl.TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, (int)GL_CLAMP_TO_EDGE);
        frame = Gl.New(Gl.GenFramebuffers);
        Gl.BindFramebuffer(GL_FRAMEBUFFER, frame);
        Gl.FramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, color, 0);
        if (samples > 0)
        {
            smoothFrame = Gl.New(Gl.GenFramebuffers);
            Gl.BindFramebuffer(GL_FRAMEBUFFER, smoothFrame);
            smoothColor = Attach(GL_COLOR_ATTACHMENT0, half ? GL_RGBA16F : GL_RGBA8);
        }
        if (hasDepth)
            depth = Attach(GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24);
        if (Gl.CheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
            Report.Error($"a picture of {width} × {height} cannot be drawn into on this machine");
        Gl.ColorMask(1, 1, 1, 1);
        Gl.Disable(GL_SCISSOR_TEST);
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Clear(GL_COLOR_BUFFER_BIT);
    }

    uint Attach(uint place, uint format)
    {
        uint id = Gl.New(Gl.GenRenderbuffers);
        Gl.BindRenderbuffer(GL_RENDERBUFFER, id);
        Gl.RenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, Width, Height);
        Gl.FramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, id);
        return id;
    }

    /// <summary>Directs all drawing here.</summary>
    public void Bind()
    {
        stale = smoothFrame != 0;
        Gl.BindFramebuffer(GL_FRAMEBUFFER, smoothFrame != 0 ? smoothFrame : frame);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>
    /// Averages the samples, if anything was drawn since the last time. That binds other buffers, so it must not happen
    /// while any target is being drawn into.
    /// </summary>
    public void Finish()
    {
        if (!stale)
            return;

        stale = false;
        Blit(smoothFrame, frame, Width, Height, Width, Height, GL_NEAREST);
    }

    public static void Blit(
        uint from,
        uint to,
        int fromWidth,
        int fromHeight,
        int toWidth,
        int toHeight,
        uint filter
    ) => Blit(from, to, fromWidth, fromHeight, new Rect(0, 0, toWidth, toHeight), filter);

    /// <summary>Copies a whole buffer into a part of another. The part is in pixels from the lower left.</summary>
    public static void Blit(uint from, uint to, int width, int height, Rect part, uint filter)
    {
        Gl.Disable(GL_SCISSOR_TEST);
        Gl.BindFramebuffer(GL_READ_FRAMEBUFFER, from);
        Gl.BindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
        Gl.BlitFramebuffer(
            0,
            0,
            width,
            height,
            (int)part.X,
            (int)part.Y,
            (int)part.Right,
            (int)part.Top,
            GL_COLOR_BUFFER_BIT,
            filter
        );
    }

    protected override void Release()
    {
        Gl.Delete(Gl.DeleteFramebuffers, ref frame);
        Gl.Delete(Gl.DeleteFramebuffers, ref smoothFrame);
        Gl.Delete(Gl.DeleteTextures, ref color);
        Gl.Delete(Gl.DeleteRenderbuffers, ref smoothColor);
        Gl.Delete(Gl.DeleteRenderbuffers, ref depth);
    }
}
