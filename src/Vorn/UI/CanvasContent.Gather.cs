/*
 * Flattens the nodes under a canvas into lists of graphics, groups, masks and runs, and turns
 * these into draw items. Gather rebuilds the lists, whose elements point at each other by index.
 * An outer group or mask is stored before the ones inside it, so FadeGroups and Clip each need a
 * single forward pass. Clip has to run for a camera before AddItems, which reads the areas it
 * leaves in the masks.
 */
using System.Runtime.InteropServices;

namespace Vorn;

// Which graphics a canvas has, and what stands above them: fading groups and masks.
sealed partial class CanvasContent
{
    struct Group
    {
        public CanvasGroup? Source;
        /// <summary>
        /// Index in groups of the next one outwards, lower than its own; -1 for the first.
        /// </summary>
        public int Above;
        public float Alpha;
    }

    struct Mask
    {
        public UiRect Rect;
        public int Above;

        /// <summary>The area that stays visible, on the screen of the camera that draws now.</summary>
        public Rect Clip;

        /// <summary>The area that stays visible, in the canvas's own space.</summary>
        public Rect Area;
    }

    /// <summary>The graphics that are drawn before the next inner canvas, or after the last one.</summary>
    struct Run
    {
        public int First;
        public int Count;
        public int FirstMesh;
        public int MeshCount;
        public Canvas? Inner;
    }

    readonly List<Group> groups = [];
    readonly List<Mask> masks = [];
    readonly List<Run> runs = [];

    internal int RunCount => runs.Count;

    internal Canvas? Inner(int run) => runs[run].Inner;

    void Gather()
    {
        TreeChanged = false;
        entries.Clear();
        groups.Clear();
        masks.Clear();
        runs.Clear();
        // Group 0 has no source and an alpha of 1, so a graphic outside all fading groups still
        // has a valid index.
        groups.Add(new() { Above = -1, Alpha = 1 });
        int group = 0;
        int mask = -1;
        // Groups and masks above a nested canvas still fade and clip its graphics, though its walk
        // starts below them.
        EnterAbove(canvas.Node.Parent, ref group, ref mask);
        Walk(canvas.Node, group, mask);
        CloseRun(null);
    }

    void EnterAbove(Node? node, ref int group, ref int mask)
    {
        if (node is null)
            return;

        // The parent goes first, so that the outermost group gets the lowest index.
        EnterAbove(node.Parent, ref group, ref mask);
        group = EnterGroup(node, group);
        mask = EnterMask(node, mask);
    }

    void Walk(Node node, int group, int mask)
    {
        if (!node.Active || node.Doomed)
            return;

        // A nested canvas is not walked. If live, it ends the current run, so that it can be drawn
        // between the graphics before and after it.
        if (node != canvas.Node && node.Get<Canvas>() is { } inner)
        {
            if (inner.IsLive)
                CloseRun(inner);
            return;
        }
        group = EnterGroup(node, group);
        for (int i = 0; i < node.ComponentCount; i++)
            if (node.ComponentAt(i) is Graphic { IsLive: true, Doomed: false } graphic)
                entries.Add(
                    new()
                    {
                        Graphic = graphic,
                        Group = group,
                        Mask = mask,
                        Placed = -1,
                    }
                );
        // Entered only after the node's own graphics, so a mask clips the children but not its own
        // node. The group, entered before them, fades both.
        mask = EnterMask(node, mask);
        for (int i = 0; i < node.ChildCount; i++)
            Walk(node.Child(i), group, mask);
    }

    int EnterGroup(Node node, int above)
    {
        if (node.Get<CanvasGroup>() is not { IsLive: true } group)
            return above;

        groups.Add(new() { Source = group, Above = above });
        return groups.Count - 1;
    }

    int EnterMask(Node node, int above)
    {
        if (node.Get<ClipArea>() is not { IsLive: true } || node.Get<UiRect>() is not { } rect)
            return above;

        masks.Add(new() { Rect = rect, Above = above });
        return masks.Count - 1;
    }

    void CloseRun(Canvas? inner)
    {
        // Runs follow each other without gaps: 3 graphics, an inner canvas and 2 more graphics
        // give First 0, Count 3 and First 3, Count 2.
        int first = runs.Count == 0 ? 0 : runs[^1].First + runs[^1].Count;
        runs.Add(
            new()
            {
                First = first,
                Count = entries.Count - first,
                Inner = inner,
            }
        );
    }

    void FadeGroups()
    {
        var all = CollectionsMarshal.AsSpan(groups);
        // The alpha of the outer group is already final here; 0.5 within 0.5 gives 0.25. Group 0
        // is skipped, as it has no source.
        for (int i = 1; i < all.Length; i++)
            all[i].Alpha = all[all[i].Above].Alpha * Math.Clamp(all[i].Source!.Alpha, 0f, 1f);
    }

    /// <summary>
    /// Measures where the masks are on the camera's screen, and on the canvas. Must come before <see cref="AddItems"/>.
    /// </summary>
    internal void Clip(Camera camera)
    {
        var all = CollectionsMarshal.AsSpan(masks);
        for (int i = 0; i < all.Length; i++)
        {
            ref var mask = ref all[i];
            Measure(camera, ref mask);
            if (mask.Above < 0)
                continue;

            // The outer mask has already been cut by those above it, so one intersection covers
            // the whole chain.
            mask.Clip = Common(mask.Clip, all[mask.Above].Clip);
            mask.Area = Common(mask.Area, all[mask.Above].Area);
        }
    }

    void Measure(Camera camera, ref Mask mask)
    {
        var rect = mask.Rect.Rect;
        var place = mask.Rect.Node.ToWorld;
        Vector2 min = new(float.MaxValue);
        Vector2 max = new(float.MinValue);
        Vector2 low = min;
        Vector2 high = max;
        for (int i = 0; i < 4; i++)
        {
            // The four turns give left-bottom, left-top, right-bottom and right-top. A turned mask
            // ends up as the upright box around its corners.
            var corner = Vector3.Transform(
                new Vector3(i < 2 ? rect.X : rect.Right, i % 2 == 0 ? rect.Y : rect.Top, 0),
                place
            );
            Widen(ref min, ref max, camera.ToScreen(corner));
            Widen(ref low, ref high, Vector3.Transform(corner, toCanvas));
        }
        mask.Clip = new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        mask.Area = new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    static void Widen(ref Vector2 min, ref Vector2 max, Vector3 by)
    {
        min = Vector2.Min(min, new(by.X, by.Y));
        max = Vector2.Max(max, new(by.X, by.Y));
    }

    static Rect Common(Rect a, Rect b)
    {
        float x = Math.Max(a.X, b.X);
        float y = Math.Max(a.Y, b.Y);
        // Without the 0, areas that lie apart would get a negative size: spans 0 to 10 and 20 to
        // 30 give 10 - 20 = -10.
        return new(x, y, Math.Max(0, Math.Min(a.Right, b.Right) - x), Math.Max(0, Math.Min(a.Top, b.Top) - y));
    }

    /// <summary>
    /// Whether some of the mesh is in the area: rows that are scrolled out of a list need no drawing.
    /// </summary>
    static bool Meet(Rect area, Box mesh) =>
        mesh.Min.X < area.Right && mesh.Max.X > area.X && mesh.Min.Y < area.Top && mesh.Max.Y > area.Y;

    internal void AddItems(int index, int order, List<DrawItem> into)
    {
        var run = runs[index];
        for (int i = run.FirstMesh; i < run.FirstMesh + run.MeshCount; i++)
        {
            var mesh = meshes[i];
            // The mesh bounds are compared with Area, not Clip, since the mesh is in canvas space
            // until World places it.
            if (mesh.IndexCount == 0 || (mesh.Mask >= 0 && !Meet(masks[mesh.Mask].Area, mesh.Mesh.Bounds)))
                continue;

            Rect? clip = mesh.Mask < 0 ? null : masks[mesh.Mask].Clip;
            into.Add(
                new()
                {
                    Mesh = mesh.Mesh,
                    Material = mesh.Material ?? Engine.Current!.Canvases.Plain,
                    Block = mesh.Block,
                    World = canvas.Node.ToWorld,
                    Order = order,
                    Clip = clip,
                }
            );
        }
    }
}
