namespace Vorn;

/// <summary>One mesh with one material.</summary>
public struct DrawItem
{
    public Mesh Mesh;
    public Material Material;
    public PropertyBlock? Block;
    public Matrix4x4 World;

    /// <summary>
    /// A matrix for each bone, from the mesh's space to the world. They replace <see cref="World"/> if the mesh has
    /// bone weights.
    /// </summary>
    public Matrix4x4[]? Bones;

    /// <summary>
    /// The order among canvases and draw groups. Depth is cleared between renderers of different orders.
    /// </summary>
    public int Order;

    /// <summary>Clip rectangle in screen units.</summary>
    public Rect? Clip;

    /// <summary>Null for canvases.</summary>
    public Renderer? From;
}
