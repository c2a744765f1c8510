namespace Orvel;

/// <summary>
/// Puts its children on the places of marker objects. When there are more children, they go round the markers again,
/// shifted.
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

    /// <summary>Only wakes the component; laying out takes <see cref="Reposition"/>.</summary>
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

    public override void Reposition()
    {
        if (Node.IsLive && !mInitDone)
            Init();
        ResetPosition();
    }

    /// <summary>The children in the order of their places, in a list of the caller's own.</summary>
    public List<Node> GetMyChildList()
    {
        Gather();
        return [.. children];
    }

    /// <summary>The markers, in a list of the caller's own.</summary>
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
