namespace Orvel;

/// <summary>
/// Puts its children on a grid of equal cells, from the upper left. The component is active only while a layout is due.
/// </summary>
public class UIGridSimple : UIWidgetRepositioner
{
    public enum Arrangement
    {
        Horizontal = 0,
        Vertical = 1,
    }

    /// <summary>Whether lines are rows or columns.</summary>
    public Arrangement arrangement;

    /// <summary>Below 1 there is one endless line.</summary>
    public int maxPerLine;
    public float cellWidth = 200;
    public float cellHeight = 200;
    public bool hideInactive = true;

    /// <summary>Makes the rectangle as large as the cells in use.</summary>
    public bool bAutoFitBounds = true;
    public bool sorted;

    [NotData]
    public bool mReposition;

    [NotData]
    public bool mInitDone;

    readonly List<Node> children = [];

    /// <summary>Setting this to true lays the children out at the next step.</summary>
    public bool repositionNow
    {
        set
        {
            if (value)
                mReposition = Active = true;
        }
    }

    public virtual void Init() => mInitDone = true;

    protected override void OnFirstStep() => LayOutOnce();

    protected override void OnStep() => LayOutOnce();

    void LayOutOnce()
    {
        Reposition();
        Active = false;
    }

    /// <summary>
    /// Lays the children out at once, also on a hidden page. When the page shows for the first time, they are laid out
    /// again.
    /// </summary>
    public override void Reposition()
    {
        if (Node.IsLive && !mInitDone)
            Init();
        ResetPosition(Children());
    }

    /// <summary>The children that are laid out, as a new list.</summary>
    public List<Node> GetChildList() => [.. Children()];

    /// <summary>The children to lay out, in a list that the next call reuses.</summary>
    List<Node> Children()
    {
        GetChildren(Node, hideInactive, children);
        return children;
    }

    public Node? GetChild(int i) => Children().ElementAtOrDefault(i);

    public int GetIndex(Node? tr) => tr == null ? -1 : Children().IndexOf(tr);

    public virtual void ResetPosition(List<Node> list)
    {
        mReposition = false;
        if (list.Count == 0)
            return;

        bool rows = arrangement == Arrangement.Horizontal;
        int perLine = maxPerLine >= 1 ? maxPerLine : list.Count;
        if (bAutoFitBounds && Node.Get<UiRect>() is { } own)
        {
            // The rectangle gets its size first, since the children may be anchored to its edges.
            int longest = Math.Min(perLine, list.Count);
            int lines = (list.Count + perLine - 1) / perLine;
            own.SetSize(0, cellWidth * (rows ? longest : lines));
            own.SetSize(1, cellHeight * (rows ? lines : longest));
        }

        var first = list[0].Get<UiRect>()?.Rect ?? default;
        for (int i = 0; i < list.Count; i++)
        {
            var (line, place) = Math.DivRem(i, perLine);
            var (column, row) = rows ? (place, line) : (line, place);
            list[i].LocalPosition = new(
                cellWidth * column - first.X,
                -cellHeight * row - first.Top,
                list[i].LocalPosition.Z
            );
        }
    }
}
