namespace Vorn;

/// <summary>Draws a mesh at its node.</summary>
public sealed class MeshRenderer : Renderer
{
    [Data]
    public Mesh? Mesh { get; set; }
    protected override Box LocalBounds => Mesh?.Bounds ?? default;

    internal override Mesh? MeshFor(Camera camera) => Mesh;
}
