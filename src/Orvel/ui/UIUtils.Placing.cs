namespace Orvel;

// Methods that measure the boxes around widgets, and that place widgets. Boxes lie along the axes of a reference
// object.
public static partial class UIUtils
{
    static readonly Vector3[] _sGraphicCorners = new Vector3[4];
    static readonly List<Graphic> graphics = [];

    /// <summary>The box around the rectangle of one widget; an empty box at the origin if it has none.</summary>
    public static Box GetOneWidgetBounds(Node? compContent, Node? compRef)
    {
        if (!compContent.IsAlive() || !compRef.IsAlive() || compContent.Get<UiRect>() is not { } rect)
            return default;

        var box = Nothing;
        Include(rect, compRef.ToLocal, ref box);
        return box;
    }

    /// <summary>The box around the graphics at or below an object; an empty box at the origin without any.</summary>
    public static Box GetWidgetBounds(Node? compContent, Node? compRef, bool bIncludeInactive)
    {
        if (!compContent.IsAlive() || !compRef.IsAlive())
            return default;

        compContent.AllBelow(graphics, bIncludeInactive);
        var box = Nothing;
        var toRef = compRef.ToLocal;
        for (int i = 0; i < graphics.Count; i++)
            Include(graphics[i].Rect, toRef, ref box);
        bool any = graphics.Count > 0;
        graphics.Clear();
        return any ? box : default;
    }

    static Box Nothing => new(new(float.MaxValue), new(float.MinValue));

    static void Include(UiRect rect, in Matrix4x4 toRef, ref Box box)
    {
        rect.Corners(_sGraphicCorners);
        foreach (var corner in _sGraphicCorners)
        {
            var at = Vector3.Transform(corner, toRef);
            box.Min = Vector3.Min(box.Min, at);
            box.Max = Vector3.Max(box.Max, at);
        }
    }

    /// <summary>
    /// Places the subject next to what trAlignDest shows, on the side nDir (ALIGN_LEFT, RIGHT, TOP or BOTTOM). What
    /// trRefSubject shows counts as the subject's size.
    /// </summary>
    public static void AlignUI(Node? trAlignSubject, Node? trRefSubject, Node? trAlignDest, int nDir)
    {
        if (!trAlignSubject.IsAlive() || !trRefSubject.IsAlive() || !trAlignDest.IsAlive())
            return;

        var dest = GetWidgetBounds(trAlignDest, trAlignSubject.Parent, false);
        var way = (dest.Size + GetWidgetBounds(trRefSubject, trAlignSubject.Parent, false).Size) * 0.5f;
        trAlignSubject.LocalPosition =
            dest.Center
            + nDir switch
            {
                ALIGN_TOP => new(0, way.Y, 0),
                ALIGN_RIGHT => new(way.X, 0, 0),
                ALIGN_LEFT => new(-way.X, 0, 0),
                _ => new Vector3(0, -way.Y, 0),
            };
    }

    /// <summary>
    /// Centres the subject on what trRef shows, and gives it that size plus the margins on each side.
    /// </summary>
    public static void FitWidgetToContain(UiRect? rtrSubject, Node? trRef, float fMarginX, float fMarginY)
    {
        if (!rtrSubject.IsAlive() || !trRef.IsAlive())
            return;

        var node = rtrSubject.Node;
        var box = GetWidgetBounds(trRef, node.Parent, false);
        node.LocalPosition = new(box.Center.X, box.Center.Y, node.LocalPosition.Z);
        rtrSubject.SetSize(0, Num.Round(box.Size.X + 2 * fMarginX));
        rtrSubject.SetSize(1, Num.Round(box.Size.Y + 2 * fMarginY));
    }

    /// <summary>
    /// Scrolls until a child of the content is in view. Options: "align" (an ALIGN_ value: where in the view) and
    /// "animate" (1: glides there). Without "align", the child comes to the left or upper edge if it lies beyond that,
    /// else to the opposite edge.
    /// </summary>
    public static void DraggablePanelShowChild(ScrollView? svContainer, Node? comp, object? oFps)
    {
        if (!svContainer.IsAlive() || !svContainer.Content.IsAlive() || !comp.IsAlive())
            return;
        if (svContainer.Content.Get<UiRect>() is not { } content || svContainer.Node.Get<UiRect>() is not { } view)
            return;

        var fps = FunctionParamSet.AutoConvertFrom(oFps);
        if (!svContainer.Node.IsLive)
        {
            svContainer.WhenLive(
                nameof(DraggablePanelShowChild),
                () => DraggablePanelShowChild(svContainer, comp, fps)
            );
            return;
        }
        int align = fps?.SafeI("align", 0) ?? 0;
        var now = content.Anchored;
        Canvas.UpdateAll();
        var first = WayToChild(svContainer, comp);
        if (align == 0)
        {
            if (svContainer.Horizontal)
                align = now.X < first.X ? ALIGN_LEFT : ALIGN_RIGHT;
            else if (svContainer.Vertical)
                align = now.Y < first.Y ? ALIGN_BOTTOM : ALIGN_TOP;
        }

        // first: the content's position with the child at the left or upper edge of the view.
        // last: the content's position with the child at the opposite edge.
        var last = first + view.Rect.Size * new Vector2(1, -1);
        var half = GetOneWidgetBounds(comp, svContainer.Node).Size * 0.5f;
        Vector2 to = (svContainer.Horizontal, svContainer.Vertical, align) switch
        {
            (true, _, ALIGN_HCENTER) => (first + last) * 0.5f,
            (true, _, ALIGN_RIGHT) => last with { X = last.X - half.X },
            (true, _, ALIGN_LEFT) => first with { X = first.X + half.X },
            (false, true, ALIGN_VCENTER) => (first + last) * 0.5f,
            (false, true, ALIGN_BOTTOM) => last with { Y = last.Y + half.Y },
            (false, true, ALIGN_TOP) => first with { Y = first.Y - half.Y },
            _ => default,
        };
        content.Anchored = new(svContainer.Horizontal ? to.X : now.X, svContainer.Vertical ? to.Y : now.Y);
        svContainer.Rebuild(); // the list may end before that position
        if ((fps?.SafeI("animate", 0) ?? 0) == 0)
            return;

        to = content.Anchored;
        content.Anchored = now;
        TweenAnchoredPosition.Begin(svContainer.Content, 0.2f, new(to, 0));
    }

    /// <summary>The offset from the child to the content's origin, in the view's local space.</summary>
    static Vector2 WayToChild(ScrollView view, Node child)
    {
        var way = view.Node.PointToLocal(view.Content!.Position) - view.Node.PointToLocal(child.Position);
        return new(way.X, way.Y);
    }
}
