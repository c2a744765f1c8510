namespace Vorn;

/// <summary>A component that is seen by cameras.</summary>
public abstract class Renderer : Component
{
    Material?[] materials = [];
    Material? own;

    /// <summary>
    /// The last material that <see cref="Own"/> made. After <see cref="Vorn.Node.Renew"/> it is used again.
    /// </summary>
    Material? made;
    bool isMadeFree;
    PropertyBlock? block;

    /// <summary>Overwritten for each draw list, with the order of the <see cref="DrawGroup"/> above.</summary>
    internal int Order;

    /// <summary>
    /// The first material, for changes that only this renderer is to show. Reading it replaces <see cref="Shared"/> by
    /// a copy, if that has not been done yet.
    /// </summary>
    public Material? Own
    {
        get
        {
            var first = Shared;
            if (first is null || first == own)
                return first;

            if (made is not null && isMadeFree)
                made.Become(first);
            else
                made = new Material(first);
            isMadeFree = false;
            own = made;
            return materials[0] = own;
        }
        set => Shared = own = value;
    }

    /// <summary>The first material, which other renderers may use too.</summary>
    [Data]
    public Material? Shared
    {
        get => materials.Length > 0 ? materials[0] : null;
        set
        {
            if (value == Shared)
                return;
            if (materials.Length == 0)
                materials = new Material?[1];
            materials[0] = value;
        }
    }

    /// <summary>All materials. The mesh is drawn once with each of them.</summary>
    [Data]
    public Material?[] SharedAll
    {
        get => materials;
        set
        {
            if (value != materials)
                materials = value is null ? [] : [.. value];
        }
    }

    public void GetBlock(PropertyBlock into)
    {
        if (block is null)
            into.Clear();
        else
            into.CopyFrom(block);
    }

    public void SetBlock(PropertyBlock? from)
    {
        if (from is null)
            block?.Clear();
        else
            Block.CopyFrom(from);
    }

    /// <summary>Property values that override those of the materials. They can be changed in place.</summary>
    internal PropertyBlock Block => block ??= new PropertyBlock();
    internal PropertyBlock? UsedBlock => block is { Count: > 0 } ? block : null;

    /// <summary>The box around what is drawn, in world space.</summary>
    public virtual Box Bounds => Node is null ? default : Bounding.Move(LocalBounds, Node.ToWorld);
    protected virtual Box LocalBounds => default;

    [Data]
    public int LightMap { get; set; } = -1;

    /// <summary>Scale and offset in the light map.</summary>
    [Data]
    public Vector4 LightMapPlace { get; set; } = new(1, 1, 0, 0);

    internal bool IsSeenBy(Camera camera) => (camera.Mask >> Node.Layer & 1) != 0 && InPicture && !Node.IsHiddenInTree;

    /// <summary>The mesh that this camera is to draw. Null if there is none.</summary>
    internal virtual Mesh? MeshFor(Camera camera) => null;

    internal virtual Matrix4x4 World => Node.ToWorld;

    /// <summary>The matrices for <see cref="DrawItem.Bones"/>; called for each camera that sees the renderer.</summary>
    internal virtual Matrix4x4[]? PoseBones() => null;

    internal override void Join() => Engine.Current?.Drawing.Renderers.Add(this);

    internal override void StartOver()
    {
        own = null;
        isMadeFree = true;
        block?.Clear();
    }

    internal override void Leave() => Engine.Current?.Drawing.Renderers.Remove(this);
}
