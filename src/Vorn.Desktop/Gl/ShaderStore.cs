using System.Runtime.CompilerServices;

namespace Vorn.Desktop;

/// <summary>
/// Compiles shaders at their first use, once for each <see cref="Variant"/> that makes a difference to them.
/// </summary>
sealed class ShaderStore
{
    static readonly (Variant, string)[] defines =
    [
        (Variant.Bones, "SKIN"),
        (Variant.ManyBones, "MANY_BONES"),
        (Variant.Picture, "MAIN_PICTURE"),
        (Variant.LightMap, "LIGHT_MAP"),
        (Variant.Lamps, "LAMPS"),
        (Variant.LinearFog, "LINEAR_FOG"),
        (Variant.DenseFog, "DENSE_FOG"),
    ];

    /// <summary>
    /// Functions of Common.glsl that depend on a variant. A shader that does not call one needs no separate program for
    /// that variant.
    /// </summary>
    static readonly (string, Variant)[] functions =
    [
        ("mainPicture(", Variant.Picture),
        ("bakedLight(", Variant.LightMap),
        ("lampLight(", Variant.Lamps),
        ("withFog(", Variant.LinearFog | Variant.DenseFog),
    ];

    sealed class Compiled(Variant differing)
    {
        public readonly Variant Differing = differing;
        public readonly GpuProgram?[]?[] ByVariant = new GpuProgram?[]?[(int)differing + 1];
    }

    static readonly string common = ReadCommon();

    readonly ConditionalWeakTable<Shader, Compiled> copies = [];
    Variant wanted;

    /// <summary>The shader for renderers that have none, or one that does not compile.</summary>
    public Shader Plain { get; } = PlainShaders.Solid();

    /// <summary>
    /// The shader for canvases that have none, or one that does not compile: two-sided, without depth.
    /// </summary>
    public Shader PlainFlat { get; } = PlainShaders.Flat();

    public bool Compiles(Shader shader) =>
        shader.Passes.Count > 0 && Array.TrueForAll(Get(shader, wanted), p => p != null);

    /// <summary>
    /// Replaces a shader that is missing or does not compile by a plain one. Returns a program for each pass.
    /// </summary>
    public GpuProgram?[] Choose(ref Shader? shader, Variant variant, bool flat)
    {
        wanted = variant; // a new shader is tried in the variant that it is about to be drawn in
        if (shader != null && shader.Supported)
            return Get(shader, variant);

        shader = flat ? PlainFlat : Plain;
        return Get(shader, variant);
    }

    GpuProgram?[] Get(Shader shader, Variant variant)
    {
        if (!copies.TryGetValue(shader, out Compiled? all))
        {
            all = new Compiled(Differing(shader));
            copies.Add(shader, all);
        }
        variant &= all.Differing;
        ref GpuProgram?[]? programs = ref all.ByVariant[(int)variant];
        if (programs?.Length != shader.Passes.Count)
            programs = BuildAll(shader, variant);
        return programs;
    }

    static GpuProgram?[] BuildAll(Shader shader, Variant variant) =>
        [.. shader.Passes.Select(p => Build(p, shader.Name, variant))];

    static Variant Differing(Shader shader)
    {
        Variant differing = Variant.Bones | Variant.ManyBones;
        foreach (var (function, variants) in functions)
            if (shader.Passes.Exists(pass => pass.Fragment.Contains(function)))
                differing |= variants;
        return differing;
    }

    static GpuProgram? Build(ShaderPass pass, string name, Variant variant)
    {
        string known = string.Concat(
            defines.Where(define => variant.HasFlag(define.Item1)).Select(define => $"#define {define.Item2}\n")
        );
        // The older language needs an extension for the locations of attributes.
        string version = Gl.IsOld
            ? "#version 140\n#extension GL_ARB_explicit_attrib_location : require"
            : "#version 330 core";
        return GpuProgram.Build(
            $"{version}\n#define VERTEX\n{known}{common}\n#line 1\n{pass.Vertex}",
            $"{version}\n{known}{common}\n#line 1\n{pass.Fragment}",
            $"{name} {pass.VertexName}",
            $"{name} {pass.FragmentName}"
        );
    }

    public void Forget(Shader shader)
    {
        if (!copies.TryGetValue(shader, out Compiled? all))
            return;

        copies.Remove(shader);
        foreach (GpuProgram?[]? programs in all.ByVariant)
        foreach (GpuProgram? program in programs ?? [])
            program?.Free();
    }

    static string ReadCommon()
    {
        using Stream text = typeof(ShaderStore).Assembly.GetManifestResourceStream("Common.glsl")!;
        return new StreamReader(text).ReadToEnd();
    }
}
