namespace Vorn;

/// <summary>One run over the triangles: its sources and how its pixels reach the picture.</summary>
public sealed class ShaderPass
{
    /// <summary>GLSL text, and the names of its files for messages.</summary>
    public string Vertex { get; set; } = "";
    public string Fragment { get; set; } = "";
    public string VertexName { get; set; } = "";
    public string FragmentName { get; set; } = "";
    public BlendKind Blend { get; set; }
    public CullKind Cull { get; set; }
    public bool DepthWrite { get; set; } = true;
    public bool DepthTest { get; set; } = true;
}
