namespace Vorn;

/// <summary>One mesh with one material.</summary>
public struct DrawItem
{
    public Mesh Mesh;
    public Material Material;
    public PropertyBlock? Block;
    public Matrix4x4 World;

    /// <summary>From the mesh's space straight to the world, one for each bone; World is not applied then.</summary>
    public Matrix4x4[]? Bones;

    /// <summary>Depth is cleared where it changes and an item with a renderer follows.</summary>
    public int Order;

    /// <summary>Clip rectangle in screen units.</summary>
    public Rect? Clip;

    /// <summary>Null for canvases.</summary>
    public Renderer? From;
}
