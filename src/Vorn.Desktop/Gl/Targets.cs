using System.Runtime.CompilerServices;
using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>What can be drawn into: render textures, and the picture that becomes the window's.</summary>
sealed unsafe class Targets
{
    const int ScreenDepthBits = 24;

    readonly ConditionalWeakTable<RenderTexture, GpuTarget> copies = [];

    /// <summary>
    /// The frame's picture. It is not drawn into the window at once, so that effects, copies and read-backs can have it
    /// at any moment.
    /// </summary>
    public GpuTarget Screen { get; } = new();

    /// <summary>Stands for <see cref="Screen"/> where a texture is asked for.</summary>
    public RenderTexture ScreenTexture { get; private set; } = new(1, 1, ScreenDepthBits, false);

    RenderTexture before = new(1, 1, 0, false);

    /// <summary>How many samples a pixel has where scenes are drawn.</summary>
    public int Samples { get; set; }

    public void FitScreen(int width, int height)
    {
        Screen.Fit(width, height, true, false, Samples);
        if (ScreenTexture.Width != Screen.Width || ScreenTexture.Height != Screen.Height)
            ScreenTexture = new(Screen.Width, Screen.Height, ScreenDepthBits, false);
    }

    /// <summary>A copy to read from while the original is drawn over; good until the next call.</summary>
    public RenderTexture CopyOf(RenderTexture? texture)
    {
        GpuTarget from = Get(texture);
        if (before.Width != from.Width || before.Height != from.Height)
        {
            Forget(before);
            before = new RenderTexture(from.Width, from.Height, 0, false);
        }
        GpuTarget to = Get(before);
        uint source = from.Readable;
        GpuTarget.Blit(source, to.Readable, from.Width, from.Height, to.Width, to.Height, GL_NEAREST);
        return before;
    }

    public GpuTarget Get(RenderTexture? texture)
    {
        if (!texture.IsAlive() || texture == ScreenTexture)
            return Screen;

        if (!copies.TryGetValue(texture, out GpuTarget? copy))
        {
            copy = new GpuTarget();
            copies.Add(texture, copy);
        }
        bool scenes = texture.DepthBits > 0;
        copy.Fit(texture.Width, texture.Height, scenes, texture.HalfFloat, scenes ? Samples : 0);
        return copy;
    }

    /// <summary>OpenGL's id of the finished colours; 0 for a texture that nobody has drawn into yet.</summary>
    public uint ColorOf(RenderTexture texture)
    {
        if (texture == ScreenTexture)
            return Screen.Color;

        return copies.TryGetValue(texture, out GpuTarget? copy) ? copy.Color : 0;
    }

    public void Forget(RenderTexture texture)
    {
        if (!copies.TryGetValue(texture, out GpuTarget? copy))
            return;

        copies.Remove(texture);
        copy.Free();
    }
}
