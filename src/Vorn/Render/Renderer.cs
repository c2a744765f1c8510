namespace Vorn;

/// <summary>A component that is seen by cameras.</summary>
public abstract class Renderer : Component
{
    /// <summary>Made from the shared one at first read; for this renderer only.</summary>
    public Material? Own { get; set; }
    [Data] public Material? Shared { get; set; }
    [Data] public Material?[] SharedAll { get; set; } = [];
    public void GetBlock(PropertyBlock into) { }
    public void SetBlock(PropertyBlock? from) { }
    public virtual Box Bounds => default;
    [Data] public int LightMap { get; set; } = -1;
    [Data] public Vector4 LightMapPlace { get; set; }
}

public sealed class MeshRenderer : Renderer
{
    [Data] public Mesh? Mesh { get; set; }
}

public sealed class SkinRenderer : Renderer
{
    [Data] public Mesh? Mesh { get; set; }
    [Data] public Node? RootBone { get; set; }
    [Data] public Node?[] Bones { get; set; } = [];
}

/// <summary>Draws the particle system of its node.</summary>
public sealed class ParticleRenderer : Renderer;
