using System.Runtime.InteropServices;

namespace Vorn;

/// <summary>
/// What one canvas shows, as meshes in its space. A graphic that has changed is written over its old data in a mesh. If
/// it no longer fits there, or if graphics come or go, all meshes of the canvas are put together again.
/// </summary>
sealed partial class CanvasContent(Canvas canvas)
{
    struct Entry
    {
        public Graphic Graphic;
        public Matrix4x4 Place;
        public float Alpha;
        public float Scale;

        /// <summary>The frame in which <see cref="Scale"/> changed last.</summary>
        public int ScaledAt;
        public int Group;
        public int Mask;
        public int Placed;
        public int FirstSlot;
        public int SlotCount;
    }

    /// <summary>
    /// The range of a mesh that belongs to one part of a graphic. It may be longer than the part needs now.
    /// </summary>
    struct Slot
    {
        public CanvasMesh Mesh;
        public int FirstPoint;
        public int Points;
        public int FirstIndex;
        public int Indices;
    }

    readonly List<Entry> entries = [];
    readonly List<Slot> slots = [];
    readonly List<CanvasMesh> meshes = [];
    int meshCount;
    int placed = -1;
    Matrix4x4 toCanvas;
    PixelGrid grid;

    internal bool TreeChanged = true;

    /// <summary>Brings the meshes up to date. Returns whether the canvases have to be sorted again.</summary>
    internal bool Update(CanvasWorld world)
    {
        if (Engine.HasDoomed && HoldsDoomed())
            TreeChanged = true;
        bool gathered = TreeChanged;
        bool sortAgain = TreeChanged;
        if (gathered)
            Gather();
        bool moved = FollowCanvas();
        FadeGroups();

        bool fits = !gathered;
        var all = CollectionsMarshal.AsSpan(entries);
        for (int i = 0; i < all.Length; i++)
        {
            if (world.Glyphs.WasEmptied && all[i].Graphic.Sharpness is not null)
                all[i].Graphic.SetDirty();
            if (Refresh(ref all[i], moved) && fits)
                fits = Write(in all[i]);
        }
        if (!fits)
            Assemble();
        for (int i = 0; i < meshCount; i++)
            meshes[i].Upload();
        return sortAgain;
    }

    bool HoldsDoomed()
    {
        for (int i = 0; i < entries.Count; i++)
            if (!entries[i].Graphic.InPicture)
                return true;
        return false;
    }

    /// <summary>Notes where the canvas is. Returns whether it has moved in the scene or on the screen.</summary>
    bool FollowCanvas()
    {
        var before = grid;
        grid = PixelGrid.Of(canvas);
        _ = canvas.Node.ToWorld;
        if (placed == canvas.Node.PlacedCount)
            return !grid.Equals(before);

        placed = canvas.Node.PlacedCount;
        toCanvas = canvas.Node.ToLocal;
        return true;
    }

    /// <summary>Returns whether the graphic has to be written into its mesh again.</summary>
    bool Refresh(ref Entry e, bool canvasMoved)
    {
        var graphic = e.Graphic;
        var node = graphic.Node;
        bool changed = false;
        var world = node.ToWorld;
        if (canvasMoved || e.Placed != node.PlacedCount)
        {
            e.Placed = node.PlacedCount;
            var place = world * toCanvas;
            // When the whole canvas moves, a graphic keeps its position on it, apart from rounding errors.
            changed = !IsNear(place, e.Place) || graphic.Sharpness is not null;
            if (changed)
                e.Place = place;
        }
        if (graphic.Sharpness is { } sharpness)
            Sharpen(ref e, sharpness);
        if (graphic.IsStale)
        {
            graphic.Refill();
            changed = true;
        }
        float alpha = groups[e.Group].Alpha;
        if (alpha == e.Alpha)
            return changed;

        e.Alpha = alpha;
        return true;
    }

    /// <summary>
    /// Sets the size in pixels for which text is drawn. While the size changes, the old text is stretched. It is drawn
    /// again once the size has stayed the same for some frames.
    /// </summary>
    void Sharpen(ref Entry e, float sharpness)
    {
        // Counted in frames, since a canvas may be updated twice in one. A slow tween may keep the size for a frame.
        const int FramesToRest = 3;

        float scale = new Vector2(e.Place.M11, e.Place.M12).Length() * grid.PerUnit;
        if (scale != e.Scale)
            e.ScaledAt = Clock.Frame;
        e.Scale = scale;

        // New text may still be scaled down, at the start of a tween. So it is drawn at least for its size without any
        // scale.
        bool rests = Clock.Frame - e.ScaledAt >= FramesToRest;
        if (sharpness == 0)
            e.Graphic.Sharpness = Math.Max(scale, grid.Unscaled);
        else if (rests && scale > 0 && MathF.Abs(scale / sharpness - 1) > 0.005f)
            e.Graphic.Sharpness = scale;
    }

    static bool IsNear(in Matrix4x4 a, in Matrix4x4 b)
    {
        const float turn = 1e-4f;
        const float way = 1e-2f;
        return IsNear(a.X, b.X, turn) && IsNear(a.Y, b.Y, turn) && IsNear(a.W, b.W, way);
    }

    static bool IsNear(Vector4 a, Vector4 b, float within) =>
        Vector4.LessThanOrEqualAll(Vector4.Abs(a - b), new(within));

    /// <summary>Writes a changed graphic over its old data. Returns false if it does not fit there.</summary>
    bool Write(in Entry e)
    {
        var mesh = e.Graphic.Mesh;
        if (mesh.PartCount != e.SlotCount)
            return false;

        for (int i = 0; i < e.SlotCount; i++)
        {
            ref readonly var part = ref mesh.PartAt(i);
            var slot = slots[e.FirstSlot + i];
            if (part.PointCount > slot.Points || part.IndexCount > slot.Indices)
                return false;
            if (part.PointCount == 0)
                continue;

            var texture = TextureOf(e.Graphic, part);
            if (!slot.Mesh.Takes(texture, MaterialOf(e.Graphic), e.Mask))
                return false;

            // Gives the texture its number now, so that the next part cannot count on the same free number.
            slot.Mesh.NumberOf(texture);
        }
        for (int i = 0; i < e.SlotCount; i++)
            Write(e, mesh, mesh.PartAt(i), slots[e.FirstSlot + i]);
        return true;
    }

    void Write(in Entry e, UiMesh from, in UiMesh.Part part, in Slot slot)
    {
        if (slot.Points == 0)
            return;

        var m = e.Place;
        var shift = e.Graphic.Sharpness is null ? default : grid.Snap(new(m.M41, m.M42));
        Vector3 right = new(m.M11, m.M12, m.M13);
        Vector3 up = new(m.M21, m.M22, m.M23);
        Vector3 at = new(m.M41 + shift.X, m.M42 + shift.Y, m.M43);
        var into = slot.Mesh.Mesh;
        var points = into.Vertices.AsSpan(slot.FirstPoint, slot.Points);
        var colors = into.Colors.AsSpan(slot.FirstPoint, slot.Points);
        for (int i = 0; i < part.PointCount; i++)
        {
            var p = from.Points[part.FirstPoint + i];
            points[i] = right * p.X + up * p.Y + at;
            var c = from.Colors[part.FirstPoint + i];
            c.A *= e.Alpha;
            colors[i] = c;
        }
        points[part.PointCount..].Fill(part.PointCount > 0 ? points[0] : at);
        from.Uvs.AsSpan(part.FirstPoint, part.PointCount).CopyTo(into.Uvs.AsSpan(slot.FirstPoint));
        int picture = part.PointCount > 0 ? slot.Mesh.NumberOf(TextureOf(e.Graphic, part)) : 0;
        into.LightUvs.AsSpan(slot.FirstPoint, part.PointCount).Fill(new(picture, 0));

        var indices = into.Triangles.AsSpan(slot.FirstIndex, slot.Indices);
        int move = slot.FirstPoint - part.FirstPoint;
        for (int i = 0; i < part.IndexCount; i++)
            indices[i] = from.Indices[part.FirstIndex + i] + move;
        indices[part.IndexCount..].Fill(slot.FirstPoint); // triangles without a surface
        slot.Mesh.IsChanged = true;
    }

    static Texture TextureOf(Graphic graphic, in UiMesh.Part part) =>
        part.Texture ?? (graphic.MainTexture is { } own && own.IsAlive() ? own : Texture.White);

    static Material? MaterialOf(Graphic graphic) => graphic.Material.IsAlive() ? graphic.Material : null;

    /// <summary>Divides all graphics among the meshes again, and writes them.</summary>
    void Assemble()
    {
        slots.Clear();
        meshCount = 0;
        var all = CollectionsMarshal.AsSpan(entries);
        foreach (ref var run in CollectionsMarshal.AsSpan(runs))
        {
            run.FirstMesh = meshCount;
            CanvasMesh? open = null;
            for (int i = run.First; i < run.First + run.Count; i++)
                Assign(ref all[i], ref open);
            run.MeshCount = meshCount - run.FirstMesh;
        }
        foreach (ref readonly var e in all)
            for (int i = 0; i < e.SlotCount; i++)
                Write(e, e.Graphic.Mesh, e.Graphic.Mesh.PartAt(i), slots[e.FirstSlot + i]);
        for (int i = 0; i < meshCount; i++)
            meshes[i].IsChanged = true;
    }

    void Assign(ref Entry e, ref CanvasMesh? open)
    {
        var graphic = e.Graphic;
        var mesh = graphic.Mesh;
        e.FirstSlot = slots.Count;
        e.SlotCount = mesh.PartCount;
        for (int i = 0; i < mesh.PartCount; i++)
        {
            ref readonly var part = ref mesh.PartAt(i);
            // A graphic keeps the room of its longest content, so that a counter that goes from 9 to 10 and back moves
            // no other graphic.
            var room = graphic.Room;
            if (i == 0)
            {
                room = new(Math.Max(room.Points, part.PointCount), Math.Max(room.Indices, part.IndexCount));
                graphic.Room = room;
            }
            else
            {
                room = new(part.PointCount, part.IndexCount);
            }
            if (room.Points == 0)
            {
                slots.Add(default);
                continue;
            }

            var texture = TextureOf(graphic, part);
            var material = MaterialOf(graphic);
            if (open is null || !open.HasRoom(room.Points) || !open.Takes(texture, material, e.Mask))
                open = NextMesh(material, e.Mask);
            open.NumberOf(texture);
            slots.Add(
                new()
                {
                    Mesh = open,
                    FirstPoint = open.PointCount,
                    Points = room.Points,
                    FirstIndex = open.IndexCount,
                    Indices = room.Indices,
                }
            );
            open.Reserve(room.Points, room.Indices);
        }
    }

    CanvasMesh NextMesh(Material? material, int mask)
    {
        if (meshCount == meshes.Count)
            meshes.Add(new());
        var mesh = meshes[meshCount++];
        mesh.Begin(material, mask);
        return mesh;
    }

    /// <summary>Destroys the meshes of a canvas that is gone, so that the platform does not keep them.</summary>
    internal void Free()
    {
        foreach (var mesh in meshes)
            Engine.DestroyNow(mesh.Mesh);
        meshes.Clear();
        slots.Clear();
        meshCount = 0;
    }
}
