namespace Orvel;

/// <summary>Stacks its children in a row or a column by what they draw, and takes the size of the stack.</summary>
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

    /// <summary>Where the stack lies from the own origin.</summary>
    public eAlign align = eAlign.center;
    public float padding;
    public bool sortName;
    public bool repositionNow;
    public bool bAutoFitSize = true;

    /// <summary>When it names any, only these are stacked.</summary>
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

    public void RepositionNextFrame() => Run(crRepositionNextFrame());

    IEnumerator<Wait> crRepositionNextFrame()
    {
        yield return Wait.Frame;
        Reposition();
    }

    /// <summary>Lets the rectangle grow to the side where the stack grows.</summary>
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

    /// <summary>Touches follow the rectangle by themselves.</summary>
    public void RefitCollider() { }

    void GatherChildren()
    {
        if (mChildrenAssign.Count == 0)
        {
            GetChildren(Node, onlyLive: true, mChildren);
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
        float end = 0;
        float next = 0;
        for (int i = 0; i < mChildren.Count; i++)
        {
            var box = UIUtils.GetWidgetBounds(mChildren[i], Node, false);
            // In a column, what draws nothing takes no room.
            if (down && box.Size.LengthSquared() * 0.25f < 0.1f)
                continue;

            Move(mChildren[i], down, down ? next - box.Max.Y : next - box.Min.X);
            end = down ? next - box.Size.Y : next + box.Size.X;
            next = down ? end - padding : end + padding;
        }

        // The stack now runs from 0 to its end.
        float shift = -end * (int)align * 0.5f;
        if (shift != 0)
            for (int i = 0; i < mChildren.Count; i++)
                Move(mChildren[i], down, shift);
        if (bAutoFitSize)
            rect.SetSize(down ? 1 : 0, MathF.Abs(end));
    }

    static void Move(Node child, bool down, float way) =>
        child.LocalPosition += down ? new Vector3(0, way, 0) : new(way, 0, 0);
}
