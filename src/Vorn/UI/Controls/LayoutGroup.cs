namespace Vorn;

/// <summary>Places its active children in a row, a column or a grid.</summary>
/// <remarks>
/// The children are placed when the group becomes live, when its settings change, and when children come, go or change
/// their size, but not when their scale changes. They are also placed when the group's own size changes, unless
/// <see cref="FitRect"/> sets that size. In between, code may move the children.
/// </remarks>
public sealed class LayoutGroup : Component
{
    int seen;

    [Data]
    public LayoutKind Kind { get; set; }

    /// <summary>The size given to the children. Where it is 0, they keep their own.</summary>
    [Data]
    public Vector2 Cell { get; set; }

    [Data]
    public Vector2 Gap { get; set; }

    /// <summary>Left, bottom, right, top.</summary>
    [Data]
    public Vector4 Padding { get; set; }

    /// <summary>Children in a grid row; 0 takes as many as fit.</summary>
    [Data]
    public int Columns { get; set; }

    /// <summary>
    /// Makes its rectangle as large as its content. A horizontally stretched grid keeps its width if
    /// <see cref="Columns"/> is 0.
    /// </summary>
    [Data]
    public bool FitRect { get; set; }

    [Data]
    public Align Align { get; set; }

    internal override void Join()
    {
        seen = 0;
        Engine.Current?.Canvases.Layouts.Add(this);
    }

    internal override void Leave() => Engine.Current?.Canvases.Layouts.Remove(this);

    /// <summary>Whether the children have to be placed again.</summary>
    internal bool HasChanged() => Look() != seen;

    int Look()
    {
        var all = new HashCode();
        if (Node.Get<UiRect>() is { } own && (!FitRect || KeepsWidth(own)))
            all.Add(own.Rect);
        all.Add(HashCode.Combine(Kind, Cell, Gap, Padding, Columns, FitRect, Align));
        for (int i = 0; i < Node.ChildCount; i++)
            if (Part(i) is { } child)
            {
                all.Add(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(child));
                all.Add(child.Rect);
            }
        return all.ToHashCode() | 1;
    }

    /// <summary>
    /// Whether <see cref="FitRect"/> sets only the height, since the number of columns follows from the width.
    /// </summary>
    bool KeepsWidth(UiRect own) => Kind == LayoutKind.Grid && Columns == 0 && own.AnchorMin.X != own.AnchorMax.X;

    UiRect? Part(int i) => Node.Child(i) is { Active: true, Doomed: false } child ? child.Get<UiRect>() : null;

    public void Rebuild()
    {
        if (Node.Get<UiRect>() is not { } own)
            return;

        var children = Lists<UiRect>.Rent();
        for (int i = 0; i < Node.ChildCount; i++)
            if (Part(i) is { } child)
                children.Add(child);

        var inner = own.Rect.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        int columns = ColumnsFor(children, inner.X);
        var cell = SizeOfCells(children);
        var used = Measure(children, columns, cell);
        if (FitRect)
        {
            if (!KeepsWidth(own))
            {
                own.SetSize(0, used.X + Padding.X + Padding.Z);
                inner.X = used.X;
            }
            own.SetSize(1, used.Y + Padding.Y + Padding.W);
            inner.Y = used.Y;
        }
        var rect = own.Rect;
        var part = new Vector2((int)Align % 3, (int)Align / 3) * 0.5f;
        var topLeft = new Vector2(
            rect.X + Padding.X + (inner.X - used.X) * part.X,
            rect.Top - Padding.W - (inner.Y - used.Y) * part.Y
        );
        Place(children, columns, cell, topLeft, used, part);
        Lists<UiRect>.Return(children);
        seen = Look();
    }

    int ColumnsFor(List<UiRect> children, float width) =>
        Kind switch
        {
            LayoutKind.Row => Math.Max(children.Count, 1),
            LayoutKind.Column => 1,
            _ when Columns > 0 => Columns,
            _ => SizeOfCells(children).X + Gap.X is > 0 and var step
                ? Math.Max(1, (int)((width + Gap.X + 0.01f) / step))
                : Math.Max(children.Count, 1),
        };

    /// <summary>
    /// Gives the children the size of <see cref="Cell"/>, if that is set, and returns the largest size.
    /// </summary>
    Vector2 SizeOfCells(List<UiRect> children)
    {
        var largest = Vector2.Zero;
        for (int i = 0; i < children.Count; i++)
        {
            if (Cell.X > 0)
                children[i].SetSize(0, Cell.X);
            if (Cell.Y > 0)
                children[i].SetSize(1, Cell.Y);
            largest = Vector2.Max(largest, SizeOf(children[i]));
        }
        return largest;
    }

    static Vector2 SizeOf(UiRect child) =>
        child.Rect.Size * new Vector2(child.Node.LocalScale.X, child.Node.LocalScale.Y);

    Vector2 Measure(List<UiRect> children, int columns, Vector2 cell)
    {
        if (children.Count == 0)
            return default;

        if (Kind == LayoutKind.Grid)
        {
            int wide = Math.Min(columns, children.Count);
            int high = (children.Count + columns - 1) / columns;
            return cell * new Vector2(wide, high) + Gap * new Vector2(wide - 1, high - 1);
        }
        var sum = Gap * (children.Count - 1);
        for (int i = 0; i < children.Count; i++)
            sum += SizeOf(children[i]);
        return Kind == LayoutKind.Row ? new(sum.X, cell.Y) : new(cell.X, sum.Y);
    }

    void Place(List<UiRect> children, int columns, Vector2 cell, Vector2 topLeft, Vector2 used, Vector2 part)
    {
        var at = topLeft;
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i];
            var size = SizeOf(child);
            if (Kind == LayoutKind.Grid)
                at = topLeft + new Vector2(i % columns * (cell.X + Gap.X), -(i / columns) * (cell.Y + Gap.Y));
            // Align also places a smaller child within its row, column or cell.
            var off = Kind switch
            {
                LayoutKind.Row => new Vector2(0, -(used.Y - size.Y) * part.Y),
                LayoutKind.Column => new((used.X - size.X) * part.X, 0),
                _ => new((cell.X - size.X) * part.X, -(cell.Y - size.Y) * part.Y),
            };
            var corner = at + off - new Vector2(0, size.Y);
            var pivot = corner + size * child.Pivot;
            child.Node.LocalPosition = new(pivot, child.Node.LocalPosition.Z);
            if (Kind == LayoutKind.Row)
                at.X += size.X + Gap.X;
            else if (Kind == LayoutKind.Column)
                at.Y -= size.Y + Gap.Y;
        }
    }
}
