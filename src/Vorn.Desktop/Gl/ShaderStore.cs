using System.Runtime.CompilerServices;

namespace Vorn.Desktop;

/// <summary>Compiles shaders at their first use, once for still meshes and once for skinned ones.</summary>
sealed class ShaderStore
{
    sealed class Compiled
    {
        public GpuProgram?[] Still = [];
        public GpuProgram?[] Skinned = [];
    }

    static readonly string common = ReadCommon();

    readonly ConditionalWeakTable<Shader, Compiled> copies = [];

    /// <summary>For what has no shader, or one that does not compile.</summary>
    public Shader Plain { get; } = PlainShaders.Solid();

    /// <summary>Stands in for a missing shader on canvases: two-sided, without depth.</summary>
    public Shader PlainFlat { get; } = PlainShaders.Flat();

    public bool Compiles(Shader shader) =>
        shader.Passes.Count > 0 && Array.TrueForAll(Get(shader, false), p => p != null);

    /// <summary>The shader to draw with, and one program for each of its passes.</summary>
    public GpuProgram?[] Choose(ref Shader? shader, bool skinned, bool flat)
    {
        if (shader != null && shader.Supported)
            return Get(shader, skinned);

        shader = flat ? PlainFlat : Plain;
        return Get(shader, skinned);
    }

    GpuProgram?[] Get(Shader shader, bool skinned)
    {
        if (!copies.TryGetValue(shader, out Compiled? all))
        {
            all = new Compiled();
            copies.Add(shader, all);
        }
        ref GpuProgram?[] programs = ref skinned ? ref all.Skinned : ref all.Still;
        if (programs.Length != shader.Passes.Count)
            programs = BuildAll(shader, skinned);
        return programs;
    }

    static GpuProgram?[] BuildAll(Shader shader, bool skinned) =>
        [.. shader.Passes.Select(p => Build(p, shader.Name, skinned))];

    static GpuProgram? Build(ShaderPass pass, string name, bool skinned)
    {
        string skin = skinned ? "#define SKIN\n" : "";
        return GpuProgram.Build(
            $"#version 330 core\n#define VERTEX\n{skin}{common}\n#line 1\n{pass.Vertex}",
            $"#version 330 core\n{common}\n#line 1\n{pass.Fragment}",
            $"{name} {pass.VertexName}",
            $"{name} {pass.FragmentName}"
        );
    }

    public void Forget(Shader shader)
    {
        if (!copies.TryGetValue(shader, out Compiled? all))
            return;

        copies.Remove(shader);
        foreach (GpuProgram? program in (GpuProgram?[])[.. all.Still, .. all.Skinned])
            program?.Free();
    }

    static string ReadCommon()
    {
        using Stream text = typeof(ShaderStore).Assembly.GetManifestResourceStream("Common.glsl")!;
        return new StreamReader(text).ReadToEnd();
    }
}
