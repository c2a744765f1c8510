namespace Vorn;

/// <summary>
/// One pass of a shader over the triangles: its source, and how the pixels are blended into the picture.
/// </summary>
public sealed class ShaderPass
{
    /// <summary>The GLSL source of the vertex shader.</summary>
    public string Vertex { get; set; } = "";
    public string Fragment { get; set; } = "";

    /// <summary>The file of the vertex shader, for error messages.</summary>
    public string VertexName { get; set; } = "";
    public string FragmentName { get; set; } = "";
    public BlendKind Blend { get; set; }
    public CullKind Cull { get; set; }
    public bool DepthWrite { get; set; } = true;
    public bool DepthTest { get; set; } = true;
}
