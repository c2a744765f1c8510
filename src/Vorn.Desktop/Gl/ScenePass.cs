using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>Draws what one camera sees.</summary>
/// <param name="inSoftware">A processor draws in place of a graphics card.</param>
sealed unsafe class ScenePass(MeshStore meshes, ShaderStore shaders, TextureStore textures, bool inSoftware)
{
    /// <summary>
    /// When the processor draws, a mesh with more indices than this is flushed at once: the other cores fill its
    /// triangles while this one works on the next mesh.
    /// </summary>
    const int Long = 3 * 1000;

    readonly FrameBlock frame = new();
    readonly SkeletonBuffer skeletons = new();

    ShaderPass? state;
    GpuProgram? program;
    Material? lastMaterial;
    PropertyBlock? lastBlock;
    bool clipped;
    bool mirrored;
    Matrix4x4 worldToScreen;

    public void Draw(in DrawPass pass, DrawList list, GpuTarget target)
    {
        frame.Set(pass, list, target.Width, target.Height);
        worldToScreen = pass.View * pass.Projection;
        skeletons.Fill(list.Items, pass.First, pass.Count);
        target.Bind();
        Forget();
        Clear(pass.Camera);

        int order = int.MinValue;
        bool depthUsed = false;
        float unit = target.Height / Devices.ScreenUnits;
        for (int i = 0; i < pass.Count; i++)
        {
            DrawItem item = list.Items[pass.First + i];
            if (item.Order != order)
            {
                // A figure before a panel must not be hidden by the scene behind that panel.
                if (depthUsed && item.From != null)
                {
                    ClearDepth();
                    depthUsed = false;
                }
                if (item.From != null)
                    order = item.Order;
            }
            depthUsed |= item.From != null;
            Clip(item.Clip, unit);
            Draw(item, i);
        }
        Clip(null, unit);
        Mirror(false);
        Gl.DepthMask(1);
    }

    void Draw(in DrawItem item, int number)
    {
        GpuMesh mesh = meshes.Get(item.Mesh);
        if (mesh.IndexCount == 0)
            return;

        bool skinned = item.Bones != null && mesh.IsSkinned;
        Shader? shader = item.Material.Shader;
        Variant variant = VariantOf(item, mesh, skinned);
        GpuProgram?[] programs = shaders.Choose(ref shader, variant, item.From == null);
        if (skinned)
            skeletons.Bind(number);
        Mirror((skinned ? item.Bones![0] : item.World).GetDeterminant() < 0);
        for (int i = 0; i < programs.Length; i++)
        {
            if (programs[i] is not { } wanted)
                continue;

            SetState(shader!.Passes[i]);
            if (wanted != program || item.Material != lastMaterial || item.Block != lastBlock)
            {
                if (wanted != program)
                    wanted.Use();
                wanted.Set(item.Material, item.Block, Vorn.Draw.Globals, shader, textures);
                program = wanted;
                lastMaterial = item.Material;
                lastBlock = item.Block;
            }
            wanted.SetLightMap(item.From, textures);
            if (!skinned)
                SetWorld(wanted, item.World);
            if (shader == shaders.PlainFlat)
                DrawPictures(mesh, item.Block!);
            else
                mesh.Draw(item.World * worldToScreen);
        }

        // The other cores fill these triangles while this one works on the next vertices.
        if (inSoftware && mesh.IndexCount > Long)
            Gl.Flush();
    }

    Variant VariantOf(in DrawItem item, GpuMesh mesh, bool skinned)
    {
        Variant variant = frame.Variant;
        if (skinned)
            variant |= mesh.IsBlended ? Variant.Bones | Variant.ManyBones : Variant.Bones;
        if (item.From != null && GpuProgram.HasLightMap(item.From))
            variant |= Variant.LightMap;
        if (item.Material.Shader is { } shader && GpuProgram.HasPicture(item.Material, item.Block, shader))
            variant |= Variant.Picture;
        return variant;
    }

    /// <summary>Draws a mesh of a canvas. Its textures are in its block, in the order of their numbers.</summary>
    void DrawPictures(GpuMesh mesh, PropertyBlock pictures)
    {
        const int onlyUnit = 0;
        for (int i = 0; i < mesh.Pictures.Count; i++)
        {
            PictureRuns.Run run = mesh.Pictures[i];
            textures.Bind(pictures.At(run.Picture).Texture, onlyUnit);
            mesh.Draw(run);
        }
    }

    static void SetWorld(GpuProgram program, Matrix4x4 world)
    {
        if (program.World >= 0)
            Gl.UniformMatrix4fv(program.World, 1, 0, (float*)&world);
    }

    /// <summary>Forgets what was set last, since other code has used OpenGL after the previous pass.</summary>
    void Forget()
    {
        state = null;
        program = null;
        lastMaterial = null;
        lastBlock = null;
        Gl.FrontFace(GL_CW);
        mirrored = false;
        Gl.Disable(GL_SCISSOR_TEST);
        clipped = false;
    }

    /// <summary>On a mirrored mesh, the vertices of a front face run the other way round.</summary>
    void Mirror(bool on)
    {
        if (on == mirrored)
            return;

        mirrored = on;
        Gl.FrontFace(on ? GL_CCW : GL_CW);
    }

    static void Clear(Camera camera)
    {
        Gl.DepthMask(1);
        Gl.ColorMask(1, 1, 1, 1);
        Color c = camera.Background;
        Gl.ClearColor(c.R, c.G, c.B, c.A);
        Gl.ClearDepth(1);
        uint what = camera.Clear switch
        {
            ClearKind.Color => GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT,
            ClearKind.Depth => GL_DEPTH_BUFFER_BIT,
            _ => 0u,
        };
        if (what != 0)
            Gl.Clear(what);
    }

    void ClearDepth()
    {
        Clip(null, 1);
        Gl.DepthMask(1);
        Gl.Clear(GL_DEPTH_BUFFER_BIT);
        state = null;
    }

    void Clip(Rect? rect, float unit)
    {
        if (rect is not { } r)
        {
            if (clipped)
                Gl.Disable(GL_SCISSOR_TEST);
            clipped = false;
            return;
        }
        if (!clipped)
            Gl.Enable(GL_SCISSOR_TEST);
        clipped = true;
        int left = (int)MathF.Round(r.X * unit);
        int low = (int)MathF.Round(r.Y * unit);
        int right = (int)MathF.Round(r.Right * unit);
        int top = (int)MathF.Round(r.Top * unit);
        Gl.Scissor(left, low, Math.Max(0, right - left), Math.Max(0, top - low));
    }

    void SetState(ShaderPass pass)
    {
        if (pass == state)
            return;

        state = pass;
        Apply(pass);
    }

    public static void Apply(ShaderPass pass)
    {
        Switch(GL_CULL_FACE, pass.Cull != CullKind.None);
        Gl.CullFace(pass.Cull == CullKind.Front ? GL_FRONT : GL_BACK);
        // Without the test OpenGL would not write depth either.
        Switch(GL_DEPTH_TEST, pass.DepthTest || pass.DepthWrite);
        Gl.DepthFunc(pass.DepthTest ? GL_LEQUAL : GL_ALWAYS);
        Gl.DepthMask(pass.DepthWrite ? (byte)1 : (byte)0);
        Switch(GL_BLEND, pass.Blend != BlendKind.None);
        (uint from, uint to) = pass.Blend switch
        {
            BlendKind.Add => (GL_SRC_ALPHA, GL_ONE),
            BlendKind.Multiply => (GL_DST_COLOR, GL_ZERO),
            BlendKind.Premultiplied => (GL_ONE, GL_ONE_MINUS_SRC_ALPHA),
            _ => (GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA),
        };
        // Alpha gathers how much of the picture is covered, for figures that are drawn into a texture of their own.
        bool covers = pass.Blend is not (BlendKind.Add or BlendKind.Multiply);
        Gl.BlendFuncSeparate(from, to, covers ? GL_ONE : GL_ZERO, covers ? GL_ONE_MINUS_SRC_ALPHA : GL_ONE);
    }

    static void Switch(uint what, bool on)
    {
        if (on)
            Gl.Enable(what);
        else
            Gl.Disable(what);
    }
}
