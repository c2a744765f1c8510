namespace Vorn;

/// <summary>What a frame draws: what the platform gets, and what tests read.</summary>
public sealed class DrawList
{
    public List<DrawPass> Passes { get; } = [];
    public List<DrawItem> Items { get; } = [];
}

public struct DrawPass
{
    public Camera Camera;
    public Matrix4x4 View, Projection;
    public RenderTexture? Target;
    public int First, Count;
}

public struct DrawItem
{
    public Mesh Mesh;
    public Material Material;
    public PropertyBlock? Block;
    public Matrix4x4 World;
    public Matrix4x4[]? Bones;
    public int Order;
    /// <summary>Clip rectangle in screen units.</summary>
    public Rect? Clip;
    public Renderer? From;
}
