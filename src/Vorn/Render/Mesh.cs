namespace Vorn;

/// <summary>Triangles with what their corners carry. Corners run clockwise on the visible side.</summary>
public sealed class Mesh : Asset
{
    public bool Dynamic { get; set; }
    public Vector3[] Vertices { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector2[] Uvs { get; set; } = [];
    public Color[] Colors { get; set; } = [];
    public int[] Triangles { get; set; } = [];
    /// <summary>Four bone numbers and weights a corner; empty without a skin.</summary>
    public Vector4[] BoneIndices { get; set; } = [];
    public Vector4[] BoneWeights { get; set; } = [];
    public Matrix4x4[] BindPoses { get; set; } = [];
    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    /// <summary>Grows with each upload; a platform renews its copy when it differs.</summary>
    public int Version { get; private set; }
    public void Clear() { }
    /// <summary>Makes the first of the arrays' entries visible to the platform.</summary>
    public void Upload(int vertices, int indices) { VertexCount = vertices; IndexCount = indices; Version++; }
    public void Upload() => Upload(Vertices.Length, Triangles.Length);
}
