using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>Copies whole pictures, through a material where one is given, and reads them back.</summary>
sealed unsafe class ImagePass(ShaderStore shaders, TextureStore textures, Targets targets)
{
    readonly Shader copy = PlainShaders.Copy();
    readonly Material plain = new(null as Shader);
    readonly PropertyBlock source = new();
    readonly GpuTarget scaled = new();
    static readonly int mainTexture = Shader.Id("_MainTex");
    static readonly int texel = Shader.Id("_MainTex_TexelSize");
    uint corners;

    public void Copy(Texture from, RenderTexture? output, Material? through)
    {
        Shader? shader = through?.Shader ?? copy;
        if (!shader.Supported)
            return;

        GpuProgram?[] programs = shaders.Choose(ref shader, Variant.Picture, true);
        source.Set(mainTexture, from);
        source.Set(texel, new Vector4(1f / from.Width, 1f / from.Height, from.Width, from.Height));
        // Averages the source's samples now. This binds another buffer, so the output must be bound afterwards.
        if (from is RenderTexture picture)
            targets.ColorOf(picture);
        if (corners == 0)
            corners = Gl.New(Gl.GenVertexArrays);
        for (int i = 0; i < programs.Length; i++)
        {
            if (programs[i] is not { } program)
                continue;

            targets.Get(output).Bind();
            program.Use();
            program.Set(through ?? plain, source, Vorn.Draw.Globals, shader!, textures);
            program.SetLightMap(null, textures);
            Gl.Disable(GL_SCISSOR_TEST);
            ScenePass.Apply(shader!.Passes[i]);
            Gl.Disable(GL_CULL_FACE);
            Gl.BindVertexArray(corners);
            Gl.DrawArrays(GL_TRIANGLES, 0, 3);
        }
        if (output != null)
            targets.Get(output).Finish();
        source.Clear();
    }

    /// <summary>
    /// Fills a texture with the contents of a render texture, or of the screen if null. They are scaled to the
    /// texture's size.
    /// </summary>
    public void Read(RenderTexture? from, Texture into)
    {
        GpuTarget target = targets.Get(from);
        int w = into.Width;
        int h = into.Height;
        uint readable = target.Readable;
        if (target.Width != w || target.Height != h)
        {
            scaled.Fit(w, h, false, false, 0);
            GpuTarget.Blit(readable, scaled.Readable, target.Width, target.Height, w, h, GL_LINEAR);
            readable = scaled.Readable;
        }
        if (into.Pixels == null || into.Pixels.Length != w * h * 4)
            into.Pixels = new byte[w * h * 4];
        Gl.BindFramebuffer(GL_FRAMEBUFFER, readable);
        fixed (byte* p = into.Pixels)
            Gl.ReadPixels(0, 0, w, h, GL_RGBA, GL_UNSIGNED_BYTE, p);
        // The screen is opaque, whatever alpha the drawing has left.
        if (!from.IsAlive())
            for (int i = 3; i < into.Pixels.Length; i += 4)
                into.Pixels[i] = 255;
        into.Upload();
    }
}
