using System.Runtime.InteropServices;

namespace Vorn;

/// <summary>Gathers what cameras see and puts it into drawing order. Its memory is kept from frame to frame.</summary>
sealed class DrawListBuilder
{
    /// <summary>
    /// Sorts the items. The rank holds order, queue and distance in one number; items of equal rank stay in the order
    /// in which they were added.
    /// </summary>
    readonly record struct Key(ulong Rank, int Index) : IComparable<Key>
    {
        public int CompareTo(Key other) =>
            Rank != other.Rank ? Rank.CompareTo(other.Rank) : Index.CompareTo(other.Index);
    }

    /// <summary>Below this error, in pixels, <see cref="Mesh.LowDetail"/> is drawn: nobody sees the change.</summary>
    const float HiddenError = 0.7f;

    readonly List<DrawItem> found = [];
    readonly List<DrawItem> canvases = [];
    readonly List<Key> keys = [];

    public DrawList List { get; } = new();

    /// <summary>
    /// Adds an item of a renderer, at this distance in front of the camera. Within one order and queue, opaque items
    /// are drawn from near to far, and those of queues above <see cref="Shader.LastOpaque"/> from far to near.
    /// </summary>
    void Add(in DrawItem item, float distance)
    {
        int queue = item.Material.Queue;
        uint far = Sortable(distance);
        Add(item, queue, false, queue <= Shader.LastOpaque ? far : ~far);
    }

    /// <summary>
    /// Adds a mesh of a canvas. It is drawn over everything of the same order that was added before, except renderers
    /// whose queue is above <see cref="Shader.Transparent"/>.
    /// </summary>
    void AddOnTop(in DrawItem item) => Add(item, Shader.Transparent, true, 0);

    void Add(in DrawItem item, int queue, bool flat, uint place)
    {
        ulong order = (ulong)(Math.Clamp(item.Order, short.MinValue, short.MaxValue) - short.MinValue);
        ulong rank = order << 48 | (ulong)Math.Clamp(queue, 0, short.MaxValue) << 33 | (flat ? 1UL << 32 : 0) | place;
        keys.Add(new Key(rank, found.Count));
        found.Add(item);
    }

    /// <summary>Turns numbers into integers that sort in the same order.</summary>
    static uint Sortable(float v)
    {
        uint bits = BitConverter.SingleToUInt32Bits(v);
        return (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
    }

    public void Clear()
    {
        List.Passes.Clear();
        List.Items.Clear();
        List.Lights.Clear();
    }

    public void AddPass(Camera camera, List<Renderer> renderers)
    {
        var pass = new DrawPass
        {
            Camera = camera,
            View = camera.View,
            Projection = camera.Projection,
            Target = camera.Target.IsAlive() ? camera.Target : null,
            First = List.Items.Count,
        };
        Span<Plane> sides = stackalloc Plane[6];
        Bounding.Sides(pass.View * pass.Projection, sides);
        for (int i = 0; i < renderers.Count; i++)
            if (renderers[i].IsSeenBy(camera))
                AddRenderer(renderers[i], pass, sides);

        CanvasBuilder.AddItems(camera, canvases);
        for (int i = 0; i < canvases.Count; i++)
            AddOnTop(canvases[i]);
        canvases.Clear();

        CollectionsMarshal.AsSpan(keys).Sort();
        for (int i = 0; i < keys.Count; i++)
            List.Items.Add(found[keys[i].Index]);
        pass.Count = keys.Count;
        List.Passes.Add(pass);
        keys.Clear();
        found.Clear();
    }

    void AddRenderer(Renderer renderer, in DrawPass pass, ReadOnlySpan<Plane> sides)
    {
        var mesh = renderer.MeshFor(pass.Camera);
        if (mesh is null || mesh.IndexCount == 0 || !mesh.IsAlive())
            return;

        var bounds = renderer.Bounds;
        if (!Bounding.Sees(sides, bounds))
            return;

        float distance = Vector3.Transform(bounds.Center, pass.View).Z;
        if (
            mesh.LowDetail is { } low
            && low.IsAlive()
            && LowDetailErrorInPixels(renderer, mesh, pass, distance) < HiddenError
        )
            mesh = low;
        var item = new DrawItem
        {
            Mesh = mesh,
            Block = renderer.UsedBlock,
            World = renderer.World,
            Bones = renderer.PoseBones(),
            Order = renderer.Order,
            From = renderer,
        };
        var materials = renderer.SharedAll;
        for (int i = 0; i < materials.Length; i++)
        {
            if (!materials[i].IsAlive())
                continue;

            item.Material = materials[i]!;
            Add(item, distance);
        }
    }

    static float LowDetailErrorInPixels(Renderer renderer, Mesh mesh, in DrawPass pass, float distance)
    {
        var scale = Vector3.Abs(renderer.Node.WorldScale); // mirrored figures have a negative scale
        return mesh.LowDetailError * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) * pass.PixelsAt(distance);
    }
}
