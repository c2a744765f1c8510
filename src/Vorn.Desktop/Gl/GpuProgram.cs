/*
 * Turns a vertex and a fragment source into a linked program and feeds it values when something is
 * drawn. Build compiles and links, then FindUniforms asks OpenGL which uniforms are active and
 * gives each 2D texture a unit. To draw, a caller runs Use first, because Set and SetLightMap
 * write to whichever program is in use. Set looks up each remembered uniform through Find, while
 * the world matrix and light map are kept apart because they do not come from material properties.
 */
using System.Text;
using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>A compiled pass of a shader, with the locations of its uniforms.</summary>
sealed unsafe class GpuProgram : GpuObject
{
    /// <summary>
    /// Binding points shared by all programs. FrameBlock.Set binds its buffer to the same number,
    /// so the two must agree.
    /// </summary>
    public const uint FrameBlock = 0;
    public const uint SkeletonBlock = 1;

    /// <summary>
    /// Bytes reserved on the stack for a compiler or linker message; OpenGL cuts off longer ones.
    /// </summary>
    const int LongestLog = 2048;
    const int LongestName = 256;

    /// <summary>
    /// Place is the uniform's location, Id its property id from Shader.Id, and Kind its OpenGL
    /// type. Unit is the texture unit, which matters for samplers only.
    /// </summary>
    readonly record struct Uniform(int Place, int Id, uint Kind, int Unit);

    static readonly int mainTexture = Shader.Id("_MainTex");
    static readonly int mainPlace = Shader.Id("_MainTex_ST");

    /// <summary>
    /// Uniforms that Set fills from properties.
    /// </summary>
    readonly List<Uniform> uniforms = [];
    uint id;

    /// <summary>The location of the uniform "uWorld"; -1 when the program has none.</summary>
    public int World { get; private set; } = -1;

    /// <summary>The texture unit of the light map; -1 when the program has none.</summary>
    int lightMap = -1;
    /// <summary>
    /// A uniform location, unlike lightMap, which is a texture unit.
    /// </summary>
    int lightMapPlace = -1;

    /// <summary>
    /// Takes over the id, which Release deletes. Build calls it only after a successful link, so
    /// failed programs are never counted as GpuObjects.
    /// </summary>
    GpuProgram(uint id)
    {
        this.id = id;
    }

    /// <summary>
    /// Compiles and links a program. If a source has a fault, logs the compiler's message and returns null.
    /// </summary>
    public static GpuProgram? Build(string vertex, string fragment, string vertexName, string fragmentName)
    {
        uint first = Compile(GL_VERTEX_SHADER, vertex, vertexName);
        // The fragment shader is skipped if the vertex shader failed, so 0 in second covers both
        // failures.
        uint second = first == 0 ? 0 : Compile(GL_FRAGMENT_SHADER, fragment, fragmentName);
        if (second == 0)
        {
            if (first != 0)
                Gl.DeleteShader(first);
            return null;
        }

        uint id = Gl.CreateProgram();
        Gl.AttachShader(id, first);
        Gl.AttachShader(id, second);
        Gl.LinkProgram(id);
        // Attached shaders are only marked for deletion here; OpenGL frees them together with the
        // program.
        Gl.DeleteShader(first);
        Gl.DeleteShader(second);
        int fine;
        Gl.GetProgramiv(id, GL_LINK_STATUS, &fine);
        if (fine == 0)
        {
            byte* text = stackalloc byte[LongestLog];
            Gl.GetProgramInfoLog(id, LongestLog, null, text);
            Report.Error($"shader {vertexName} and {fragmentName}: {new string((sbyte*)text).Trim()}");
            Gl.DeleteProgram(id);
            return null;
        }
        var program = new GpuProgram(id);
        program.FindUniforms();
        return program;
    }

    /// <summary>
    /// Returns the shader's id, or 0 after logging the compiler's message.
    /// </summary>
    static uint Compile(uint kind, string source, string name)
    {
        uint id = Gl.CreateShader(kind);
        byte[] bytes = Encoding.UTF8.GetBytes(source);
        int length = bytes.Length;
        int fine;
        fixed (byte* text = bytes)
            Gl.ShaderSource(id, 1, &text, &length);
        Gl.CompileShader(id);
        Gl.GetShaderiv(id, GL_COMPILE_STATUS, &fine);
        if (fine != 0)
            return id;

        byte* log = stackalloc byte[LongestLog];
        Gl.GetShaderInfoLog(id, LongestLog, null, log);
        Report.Error($"shader {name}: {new string((sbyte*)log).Trim()}");
        Gl.DeleteShader(id);
        return 0;
    }

    void FindUniforms()
    {
        // Needed for Uniform1i below. The program stays in use afterwards.
        Gl.UseProgram(id);
        int count;
        int units = 0;
        Gl.GetProgramiv(id, GL_ACTIVE_UNIFORMS, &count);
        byte* text = stackalloc byte[LongestName];
        for (uint i = 0; i < count; i++)
        {
            int length;
            int size;
            uint kind;
            // Writes a zero-terminated name, which GetUniformLocation can take as it is; length
            // leaves out the zero.
            Gl.GetActiveUniform(id, i, LongestName, &length, &size, &kind, text);
            int place = Gl.GetUniformLocation(id, text);
            if (place < 0)
                continue; // a member of a block

            string name = Encoding.UTF8.GetString(text, length);
            if (name == "uWorld")
            {
                World = place;
                continue;
            }
            if (name == "uLightMapPlace")
            {
                lightMapPlace = place;
                continue;
            }
            int unit = 0;
            if (kind == GL_SAMPLER_2D)
            {
                // Units count samplers only: with a float between two textures, the textures get
                // units 0 and 1. The light map takes its number from the same count, so it never
                // shares a unit with another sampler.
                unit = units++;
                Gl.Uniform1i(place, unit);
            }
            if (name == "uLightMap")
                lightMap = unit;
            else
                uniforms.Add(new Uniform(place, Shader.Id(name), kind, unit));
        }
        BindBlock("Frame"u8, FrameBlock);
        BindBlock("Skeleton"u8, SkeletonBlock);
    }

    /// <summary>
    /// Ties a uniform block to a binding point, or does nothing if the program lacks the block. The
    /// name must be a u8 literal or otherwise have a zero after its end, since OpenGL reads it as a
    /// C string.
    /// </summary>
    void BindBlock(ReadOnlySpan<byte> name, uint binding)
    {
        fixed (byte* p = name)
        {
            uint block = Gl.GetUniformBlockIndex(id, p);
            if (block != GL_INVALID_INDEX)
                Gl.UniformBlockBinding(id, block, binding);
        }
    }

    public void Use() => Gl.UseProgram(id);

    /// <summary>
    /// Sets all properties. A value comes from the first of these that has it: the renderer's block, the material, the
    /// frame's globals, the shader's defaults.
    /// </summary>
    public void Set(
        Material material,
        PropertyBlock? block,
        PropertyBlock? globals,
        Shader shader,
        TextureStore textures
    )
    {
        // All are set at each call, because the program still holds the values of whatever it drew
        // before. A uniform of a type not listed below is left alone.
        for (int i = 0; i < uniforms.Count; i++)
        {
            Uniform u = uniforms[i];
            PropertyValue v = Find(u.Id, material, block, globals, shader);
            switch (u.Kind)
            {
                case GL_SAMPLER_2D:
                    textures.Bind(v.Texture, u.Unit);
                    break;
                case GL_FLOAT:
                    Gl.Uniform1f(u.Place, v.Value.X);
                    break;
                case GL_INT:
                    // Properties hold floats, so the fraction is dropped: 2.9 becomes 2.
                    Gl.Uniform1i(u.Place, (int)v.Value.X);
                    break;
                case GL_FLOAT_VEC2:
                    Gl.Uniform2f(u.Place, v.Value.X, v.Value.Y);
                    break;
                case GL_FLOAT_VEC3:
                    Gl.Uniform3f(u.Place, v.Value.X, v.Value.Y, v.Value.Z);
                    break;
                case GL_FLOAT_VEC4:
                    Gl.Uniform4f(u.Place, v.Value.X, v.Value.Y, v.Value.Z, v.Value.W);
                    break;
            }
        }
    }

    /// <summary>
    /// With two light maps loaded, 0 and 1 pass; a negative or too large index counts as having
    /// none.
    /// </summary>
    public static bool HasLightMap(Renderer renderer) =>
        renderer.LightMap >= 0 && renderer.LightMap < Draw.LightMaps.Count;

    /// <summary>
    /// Plain white counts as no picture, wherever in the search order it was found.
    /// </summary>
    public static bool HasPicture(Material material, PropertyBlock? block, Shader shader) =>
        Find(mainTexture, material, block, Draw.Globals, shader).Texture is { } picture && picture != Texture.White;

    /// <summary>
    /// Binds the renderer's light map, or white if it has none. Null is for what no renderer draws, such as a canvas.
    /// </summary>
    public void SetLightMap(Renderer? renderer, TextureStore textures)
    {
        if (lightMap < 0)
            return;

        if (renderer == null || !HasLightMap(renderer))
        {
            // Without this, the light map of the renderer drawn before would stay bound.
            textures.Bind(Texture.White, lightMap);
            return;
        }

        List<LightMapPair> maps = Draw.LightMaps;
        textures.Bind(maps[renderer.LightMap].Color, lightMap);
        Vector4 p = renderer.LightMapPlace;
        if (lightMapPlace >= 0)
            Gl.Uniform4f(lightMapPlace, p.X, p.Y, p.Z, p.W);
    }

    /// <summary>
    /// Searches each list from its start and returns the first entry with this id.
    /// </summary>
    static PropertyValue Find(int id, Material material, PropertyBlock? block, PropertyBlock? globals, Shader shader)
    {
        if (block != null)
            for (int i = 0; i < block.Count; i++)
                if (block.At(i).Id == id)
                    return block.At(i);
        for (int i = 0; i < material.Count; i++)
            if (material.At(i).Id == id)
                return material.At(i);
        if (globals != null)
            for (int i = 0; i < globals.Count; i++)
                if (globals.At(i).Id == id)
                    return globals.At(i);
        // Unless the shader declares this property itself, it gets (1, 1, 0, 0) and not the
        // shader's general default.
        if (!shader.Has(id) && id == mainPlace)
            return new PropertyValue { Value = new Vector4(1, 1, 0, 0) };

        return shader.Default(id);
    }

    /// <summary>
    /// Called through GpuObject.Free. Gl.Delete does not fit here, as DeleteProgram takes the id
    /// itself and not a count and a pointer.
    /// </summary>
    protected override void Release()
    {
        if (id != 0)
            Gl.DeleteProgram(id);
        id = 0;
    }
}
