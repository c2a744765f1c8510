namespace Orvel;

/// <summary>Puts its children on the places of marker objects. When there are more children, they go round the markers again, shifted.</summary>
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

    public List<Node> GetMyChildList()
    {
        GetChildren(Node, hideInactive, children);
        if (sorting == Sorting.Alphabetic)
            SortByName(children);
        return children;
    }

    public List<Node> GetPosDestChildList()
    {
        GetChildren(trPosListParent.IsAlive() ? trPosListParent : null, hideInactive, markers);
        return markers;
    }

    public virtual void ResetPosition()
    {
        mReposition = false;
        GetMyChildList();
        GetPosDestChildList();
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
