using System.Runtime.InteropServices;

namespace Vorn;

/// <summary>The live canvases of one engine, and what they share.</summary>
sealed partial class CanvasWorld
{
    /// <summary>
    /// A part of a canvas, and the order in which it is drawn. Inner canvases divide a canvas into such parts, since
    /// they are drawn between its graphics.
    /// </summary>
    internal readonly record struct Run(Canvas Canvas, int Index, int Order);

    readonly List<Canvas> canvases = [];
    readonly List<Run> runs = [];
    bool orderChanged;
    bool isUpdating;
    Material? plain;

    internal readonly GlyphCache Glyphs = new();
    internal readonly List<LayoutGroup> Layouts = [];
    internal readonly List<ScrollView> Scrolls = [];

    /// <summary>
    /// For graphics without a material of their own. If the content has no shader "UI/Plain", the platform uses its
    /// own.
    /// </summary>
    internal Material Plain => plain ??= new(Shader.Find("UI/Plain")) { Name = "UI" };

    internal void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        AllChanged();
    }

    internal void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        AllChanged();
    }

    internal void OrderChanged() => orderChanged = true;

    /// <summary>Called when a graphic came or went: the nearest canvas has to gather its graphics again.</summary>
    internal void TreeChanged(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<Canvas>() is { } canvas)
            {
                canvas.Content.TreeChanged = true;
                return;
            }
    }

    /// <summary>Called when a node got another parent, or another index below the same one.</summary>
    internal void Moved(Node? from, Node? to)
    {
        // Groups and masks also apply to inner canvases, so not only the nearest canvas has to gather its graphics
        // again.
        if (canvases.Count > 0 && (HasCanvas(from) || HasCanvas(to)))
            AllChanged();
    }

    static bool HasCanvas(Node? node) => node is not null && (node.Get<Canvas>() ?? node.Above<Canvas>()) is not null;

    internal void AllChanged()
    {
        orderChanged = true;
        for (int i = 0; i < canvases.Count; i++)
            canvases[i].Content.TreeChanged = true;
    }

    internal void FitAll()
    {
        for (int i = 0; i < canvases.Count; i++)
            canvases[i].Fit();
    }

    internal void Update()
    {
        if (isUpdating)
            return; // an update is running, and has led to this call, for example from a graphic's Fill

        isUpdating = true;
        try
        {
            FitAll();
            ArrangeLayouts();
            Glyphs.BeginUpdate();
            for (int i = 0; i < canvases.Count; i++)
                orderChanged |= canvases[i].Content.Update(this);
            Glyphs.EndUpdate();
            if (orderChanged)
                Sort();
        }
        finally
        {
            isUpdating = false;
        }
    }

    /// <summary>
    /// Rebuilds the groups that have changed. An inner group that grows changes the outer one, so this is repeated
    /// until all are still, but only a few times.
    /// </summary>
    internal void ArrangeLayouts()
    {
        for (int round = 0; round < 8; round++)
        {
            bool still = true;
            for (int i = Layouts.Count - 1; i >= 0; i--)
                if (i < Layouts.Count && Layouts[i].HasChanged())
                {
                    Layouts[i].Rebuild();
                    still = false;
                }
            if (still)
                return;
        }
    }

    void Sort()
    {
        orderChanged = false;
        runs.Clear();
        var roots = Lists<Canvas>.Rent();
        for (int i = 0; i < canvases.Count; i++)
            if (canvases[i].Root == canvases[i])
                roots.Add(canvases[i]);
        for (int i = 1; i < roots.Count; i++) // a plain sort: they are few, and nearly always in order
        for (int j = i; j > 0 && ComesBefore(roots[j].Node, roots[j - 1].Node); j--)
            (roots[j], roots[j - 1]) = (roots[j - 1], roots[j]);
        for (int i = 0; i < roots.Count; i++)
            AddRuns(roots[i], roots[i].Order);
        Lists<Canvas>.Return(roots);
    }

    void AddRuns(Canvas canvas, int order)
    {
        var content = canvas.Content;
        for (int i = 0; i < content.RunCount; i++)
        {
            runs.Add(new(canvas, i, order));
            if (content.Inner(i) is { } inner)
                AddRuns(inner, inner.OwnOrder ? inner.Order : order);
        }
    }

    static bool ComesBefore(Node a, Node b)
    {
        int deepA = Depth(a);
        int deepB = Depth(b);
        for (; deepA > deepB; deepA--)
            a = a.Parent!;
        for (; deepB > deepA; deepB--)
            b = b.Parent!;
        while (a.Parent != b.Parent)
        {
            a = a.Parent!;
            b = b.Parent!;
        }
        return a.Index < b.Index;
    }

    static int Depth(Node node)
    {
        int depth = 0;
        for (var n = node.Parent; n is not null; n = n.Parent)
            depth++;
        return depth;
    }

    /// <summary>
    /// Whether the camera shows the canvas. If the root canvas has a camera, only that camera shows the canvas.
    /// Otherwise, all cameras whose mask has the canvas's layer do.
    /// </summary>
    static bool Shows(Camera camera, Canvas canvas) =>
        canvas.Root.Camera is { } own && own.IsAlive() ? own == camera : (camera.Mask >> canvas.Node.Layer & 1) != 0;

    internal void AddItems(Camera camera, List<DrawItem> into)
    {
        Canvas? last = null;
        bool shows = false;
        foreach (ref readonly var run in CollectionsMarshal.AsSpan(runs))
        {
            if (run.Canvas != last)
            {
                last = run.Canvas;
                shows = Shows(camera, last);
                if (shows)
                    last.Content.Clip(camera);
            }
            if (shows)
                run.Canvas.Content.AddItems(run.Index, run.Order, into);
        }
    }
}
