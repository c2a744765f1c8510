namespace Orvel;

/// <summary>
/// Stacks its children in a row or a column, by the size of what they draw, and makes its rectangle as long as the
/// stack.
/// </summary>
public sealed class UISizer : UIWidgetRepositioner
{
    public enum eAxis
    {
        none = 0,
        horizontal = 1,
        vertical = 2,
    }

    public enum eAlign
    {
        left_top = 0,
        center = 1,
        right_bottom = 2,
    }

    public delegate void OnReposition();

    public eAxis dir;

    /// <summary>Which point of the stack is at the node's origin: its start, its middle or its end.</summary>
    public eAlign align = eAlign.center;
    public float padding;
    public bool sortName;
    public bool repositionNow;
    public bool bAutoFitSize = true;

    /// <summary>If not empty, only these children are stacked, in this order.</summary>
    public List<Node?> mChildrenAssign = [];
    public OnReposition? onReposition;

    [NotData]
    public readonly List<Node> mChildren = [];

    [NotData]
    public bool mStarted;

    protected override void OnCreated() => mStarted = true;

    protected override void OnFirstStep() => Reposition();

    protected override void OnLateStep()
    {
        if (!repositionNow)
            return;

        repositionNow = false;
        Reposition();
    }

    public override void Reposition()
    {
        if (!Node.IsLive)
        {
            WhenLive(nameof(Reposition), Reposition);
            return;
        }
        if (!mStarted)
        {
            repositionNow = true;
            return;
        }
        GatherChildren();
        if (mChildren.Count > 0 && Node.Get<UiRect>() is { } rect)
            LayOut(rect);
        onReposition?.Invoke();
    }

    public void RepositionNextFrame()
    {
        if (Node.IsLive)
            Run(crRepositionNextFrame());
        else
            Reposition();
    }

    IEnumerator<Wait> crRepositionNextFrame()
    {
        try
        {
            yield return Wait.Frame;
        }
        finally
        {
            // Also runs if the node is hidden before: Reposition then waits until it shows.
            Reposition();
        }
    }

    /// <summary>Sets the pivot so that the rectangle grows to the same side as the stack.</summary>
    public void AutoPivotByAlignDir()
    {
        if (Node.Get<UiRect>() is not { } rect)
            return;

        float along = (int)align * 0.5f;
        if (dir == eAxis.horizontal)
            rect.Pivot = rect.Pivot with { X = along };
        else if (dir == eAxis.vertical)
            rect.Pivot = rect.Pivot with { Y = 1 - along };
    }

    /// <summary>Does nothing, as touches are tested against the rectangle itself.</summary>
    public void RefitCollider() { }

    void GatherChildren()
    {
        if (mChildrenAssign.Count == 0)
        {
            GetChildren(Node, onlyShown: true, mChildren);
            if (sortName)
                SortByName(mChildren);
            return;
        }
        mChildren.Clear();
        foreach (var child in mChildrenAssign)
            if (child.IsAlive() && child.IsLive)
                mChildren.Add(child);
    }

    void LayOut(UiRect rect)
    {
        if (dir == eAxis.none)
            return;

        bool down = dir == eAxis.vertical;
        float length = Stack(down, null);
        // Anchored children follow the rectangle, so it gets its size before they get their places.
        if (bAutoFitSize)
            rect.SetSize(down ? 1 : 0, length);
        Stack(down, length * (int)align * (down ? 0.5f : -0.5f));
    }

    /// <summary>
    /// Places one child after the other from the start on, and returns the length of the stack. If the start is null,
    /// it only measures.
    /// </summary>
    float Stack(bool down, float? start)
    {
        float length = 0;
        float gap = 0;
        for (int i = 0; i < mChildren.Count; i++)
        {
            var box = UIUtils.GetWidgetBounds(mChildren[i], Node, false);
            // In a column, what draws nothing takes no room.
            if (down && box.Size.LengthSquared() * 0.25f < 0.1f)
                continue;

            length += gap;
            gap = padding;
            if (start is { } from)
                mChildren[i].LocalPosition += down
                    ? new Vector3(0, from - length - box.Max.Y, 0)
                    : new(from + length - box.Min.X, 0, 0);
            length += down ? box.Size.Y : box.Size.X;
        }
        return length;
    }
}
