namespace Vorn;

/// <summary>A rectangle that is anchored to the rectangle of the parent node.</summary>
/// <remarks>
/// The pivot is at the node's local position, which follows from the anchors and <see cref="Anchored"/>. Code may also
/// set the local position; Anchored then follows from that.
/// </remarks>
public sealed class UiRect : Component
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 anchored;
    Vector2 sizeOffset;

    /// <summary>The local position that the node had when it was last set or read here.</summary>
    Vector2 placed;
    bool isPlaced;
    Vector2? outer;

    /// <summary>Lower left anchor, as a fraction of the parent's rectangle.</summary>
    [Data]
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    /// <summary>Upper right anchor.</summary>
    [Data]
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    /// <summary>The node's origin, as a fraction of this rectangle.</summary>
    [Data]
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    [Data]
    public Vector2 Anchored
    {
        get
        {
            TakeOver();
            return anchored;
        }
        set
        {
            if (!IsFinite(value))
                return;

            anchored = value;
            isPlaced = true;
            Place();
        }
    }

    /// <summary>How much larger the size is than the space between the anchors.</summary>
    [Data]
    public Vector2 SizeOffset
    {
        get => sizeOffset;
        set => Change(ref sizeOffset, value);
    }

    /// <summary>The rectangle in the node's own space, where the pivot is at 0, 0.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    internal Vector2 Size =>
        outer
        ?? (anchorMin == anchorMax ? sizeOffset : (Above?.Size ?? default) * (anchorMax - anchorMin) + sizeOffset);

    UiRect? Above => Node?.Parent?.Get<UiRect>();

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void Corners(Vector3[] world)
    {
        var r = Rect;
        var m = Node.ToWorld;
        world[0] = Vector3.Transform(new Vector3(r.X, r.Y, 0), m);
        world[1] = Vector3.Transform(new Vector3(r.X, r.Top, 0), m);
        world[2] = Vector3.Transform(new Vector3(r.Right, r.Top, 0), m);
        world[3] = Vector3.Transform(new Vector3(r.Right, r.Y, 0), m);
    }

    /// <summary>Sets the width (axis 0) or the height (axis 1) without moving the anchors.</summary>
    public void SetSize(int axis, float size)
    {
        var rest = (Above?.Size ?? default) * (anchorMax - anchorMin);
        SizeOffset = axis == 0 ? sizeOffset with { X = size - rest.X } : sizeOffset with { Y = size - rest.Y };
    }

    /// <summary>Sets the size of a root canvas: that is as large as its view, whatever its anchors say.</summary>
    internal void SetOuter(Vector2? size)
    {
        if (outer == size)
            return;

        outer = size;
        Resized();
    }

    /// <summary>
    /// Called when the node has another parent, or none. If <paramref name="keptWorld"/> is true, the rectangle stays
    /// where it was; otherwise its anchors place it.
    /// </summary>
    internal void ParentChanged(bool keptWorld)
    {
        if (keptWorld)
        {
            placed = Local;
            anchored = placed - Reference;
            isPlaced = true;
        }
        else
        {
            TakeOver();
            Place();
        }
        if (anchorMin != anchorMax)
            Resized();
    }

    internal override void GetReady()
    {
        TakeOver(); // the node may have been moved before it became live
        Place();
    }

    void Change(ref Vector2 field, Vector2 value)
    {
        if ((field == value && isPlaced) || !IsFinite(value))
            return;

        TakeOver();
        field = value;
        Place();
        Resized();
    }

    /// <summary>Infinite numbers and NaN are refused: with them, everything below would disappear.</summary>
    static bool IsFinite(Vector2 v) => float.IsFinite(v.X) && float.IsFinite(v.Y);

    Vector2 Local => Node.LocalPosition is var p ? new(p.X, p.Y) : default;

    /// <summary>The point that the pivot is measured from.</summary>
    Vector2 Reference =>
        Above is { } above ? above.Size * (anchorMin + (anchorMax - anchorMin) * pivot - above.pivot) : default;

    void TakeOver()
    {
        if (Node is null)
            return;

        var local = Local;
        if (local == placed)
            return;

        // A node that already had a position when it got its rectangle stays there.
        anchored = isPlaced ? anchored + local - placed : local - Reference;
        placed = local;
        isPlaced = true;
    }

    void Place()
    {
        if (Node is null)
            return;

        if (!isPlaced && anchored == default)
            TakeOver();
        isPlaced = true;
        if (outer is not null)
            return;

        var at = Reference + anchored;
        placed = at;
        if (Local != at)
            Node.LocalPosition = new(at, Node.LocalPosition.Z);
    }

    void Resized()
    {
        if (Node is null)
            return;

        for (int i = 0; i < Node.ComponentCount; i++)
            if (Node.ComponentAt(i) is Graphic graphic)
                graphic.Resized();
        for (int i = 0; i < Node.ChildCount; i++)
            if (Node.Child(i).Get<UiRect>() is { } below)
                below.FollowAbove();
    }

    void FollowAbove()
    {
        TakeOver();
        Place();
        if (anchorMin != anchorMax)
            Resized();
    }
}
