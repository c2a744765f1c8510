using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>Draws a frame: its cameras one by one, each followed by its copies and image effects.</summary>
sealed unsafe class GlRenderer
{
    const int UsualSamples = 4;

    readonly Targets targets = new();
    readonly TextureStore textures;
    readonly MeshStore meshes = new();
    readonly ShaderStore shaders = new();
    readonly ScenePass scene;
    readonly ImagePass images;
    readonly List<IImageEffect> effects = [];

    public GlRenderer(int samples, int width, int height)
    {
        textures = new TextureStore(targets);
        string card = Gl.Text(GL_RENDERER);
        bool drawsInSoftware = card.Contains("llvmpipe") || card.Contains("softpipe");
        scene = new ScenePass(meshes, shaders, textures, drawsInSoftware);
        images = new ImagePass(shaders, textures, targets);
        if (samples < 0)
            samples = drawsInSoftware ? 0 : UsualSamples;
        targets.Samples = Math.Min(samples, Gl.Get(GL_MAX_SAMPLES));
        targets.FitScreen(width, height);
        Gl.PixelStorei(GL_PACK_ALIGNMENT, 1);
        Gl.PixelStorei(GL_UNPACK_ALIGNMENT, 1);
        // For meshes without colours or normals: white, and a normal along -z.
        Gl.VertexAttrib4f(GpuMesh.Tint, 1, 1, 1, 1);
        Gl.VertexAttrib4f(GpuMesh.Normal, 0, 0, -1, 0);
    }

    public void Draw(DrawList list, int width, int height)
    {
        GpuObject.FreeLost();
        if (list.IsFrame)
        {
            targets.FitScreen(width, height);
            targets.Screen.Bind();
            Gl.Disable(GL_SCISSOR_TEST);
            Gl.DepthMask(1);
            Gl.ClearColor(0, 0, 0, 1);
            Gl.Clear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        }
        for (int i = 0; i < list.Passes.Count; i++)
        {
            DrawPass pass = list.Passes[i];
            GpuTarget target = targets.Get(pass.Target);
            scene.Draw(pass, list, target);
            Finish(pass.Camera, pass.Target);
            if (pass.Target != null)
                target.Finish(); // the next pass may show it
        }
    }

    /// <summary>Runs a camera's copies and image effects.</summary>
    void Finish(Camera camera, RenderTexture? target)
    {
        for (int i = 0; i < camera.AfterTransparent.Count; i++)
            camera.AfterTransparent[i].Run(target ?? targets.ScreenTexture);

        camera.Node.GetAll(effects);
        for (int i = 0; i < effects.Count; i++)
        {
            if (effects[i] is Component { IsLive: false })
                continue;

            // An effect reads a copy and writes over the original, so one that does nothing leaves the picture as it
            // was.
            RenderTexture before = targets.CopyOf(target);
            effects[i].Apply(before, target);
        }
        effects.Clear();
    }

    /// <summary>Copies the finished picture to its place in the window.</summary>
    /// <param name="place">In pixels from the window's lower left.</param>
    /// <param name="hasBars">The window is larger than that place, and the rest becomes black.</param>
    public void Show(Rect place, bool hasBars)
    {
        GpuTarget screen = targets.Screen;
        uint finished = screen.Readable;
        if (hasBars)
        {
            Gl.BindFramebuffer(GL_FRAMEBUFFER, 0);
            Gl.Disable(GL_SCISSOR_TEST);
            Gl.ColorMask(1, 1, 1, 1);
            Gl.ClearColor(0, 0, 0, 1);
            Gl.Clear(GL_COLOR_BUFFER_BIT);
        }
        bool fits = place.Size == new Vector2(screen.Width, screen.Height);
        GpuTarget.Blit(finished, 0, screen.Width, screen.Height, place, fits ? GL_NEAREST : GL_LINEAR);
    }

    public void Copy(Texture source, RenderTexture? output, Material? through) => images.Copy(source, output, through);

    public void Read(RenderTexture? source, Texture into) => images.Read(source, into);

    public bool Compiles(Shader shader) => shaders.Compiles(shader);

    public void Forget(Asset asset)
    {
        switch (asset)
        {
            case RenderTexture target:
                targets.Forget(target);
                break;
            case Texture texture:
                textures.Forget(texture);
                break;
            case Mesh mesh:
                meshes.Forget(mesh);
                break;
            case Shader shader:
                shaders.Forget(shader);
                break;
        }
    }

    /// <summary>To be called when the window is closed: nothing on the graphics card is left to be freed.</summary>
    public static void Close() => GpuObject.DropLost();
}
