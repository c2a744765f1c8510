namespace Orvel;

/// <summary>
/// Moves its children to the positions of marker nodes. If there are more children than markers, the rest start again
/// at the first marker, shifted sideways.
/// </summary>
public class UISetChildListPosition : UIWidgetRepositioner
{
    public enum Sorting
    {
        None = 0,
        Alphabetic = 1,
    }

    public bool hideInactive = true;
    public Sorting sorting;
    public Node? trPosListParent;
    public bool bApplyScale;
    public float fWarpLocalX;

    [NotData]
    public bool mInitDone;

    [NotData]
    public bool mReposition;

    readonly List<Node> children = [];
    readonly List<Node> markers = [];

    /// <summary>Only activates the component. To lay the children out, call <see cref="Reposition"/>.</summary>
    public bool repositionNow
    {
        set
        {
            if (value)
                mReposition = Active = true;
        }
    }

    public virtual void Init() => mInitDone = true;

    protected override void OnFirstStep()
    {
        if (!mInitDone)
            Init();
        ResetPosition();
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
        ResetPosition();
    }

    /// <summary>The children in the order in which they are placed, as a new list.</summary>
    public List<Node> GetMyChildList()
    {
        Gather();
        return [.. children];
    }

    /// <summary>The markers, as a new list.</summary>
    public List<Node> GetPosDestChildList()
    {
        Gather();
        return [.. markers];
    }

    void Gather()
    {
        GetChildren(Node, hideInactive, children);
        if (sorting == Sorting.Alphabetic)
            SortByName(children);
        GetChildren(trPosListParent.IsAlive() ? trPosListParent : null, hideInactive, markers);
    }

    public virtual void ResetPosition()
    {
        mReposition = false;
        Gather();
        if (markers.Count == 0)
            return;

        float warp = fWarpLocalX * Node.WorldScale.X;
        for (int i = 0; i < children.Count; i++)
        {
            var marker = markers[i % markers.Count];
            children[i].Position = marker.Position + new Vector3(warp * (i / markers.Count), 0, 0);
            if (bApplyScale)
                children[i].LocalScale = marker.LocalScale;
        }
    }
}
