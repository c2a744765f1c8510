namespace Orvel;

/// <summary>A target on which dragged entries can be dropped.</summary>
public sealed class UIGameDragDropRecver : Component
{
    /// <summary>The active targets, in the order in which they became active.</summary>
    public static readonly List<UIGameDragDropRecver> slstRecver = [];

    static UIGameDragDropRecver() => StaticState.Register(slstRecver.Clear);

    public string sTag = "";
    public LuaNode? nodeEvent;
    public Node? goEvent;
    public string sEvent = "";

    /// <summary>An entry that scripts keep here.</summary>
    [NotData]
    public UIGameDragDropItem? curItem;

    protected override void OnEnabled()
    {
        if (!slstRecver.Contains(this))
            slstRecver.Add(this);
    }

    protected override void OnDisabled() => slstRecver.Remove(this);

    protected override void OnRemoved() => slstRecver.RemoveAll(static place => !place.IsAlive());

    public static UIGameDragDropRecver? GetDragDropRecverByPos(Vector3 globalpos)
    {
        for (int i = 0; i < slstRecver.Count; i++)
            if (slstRecver[i].Holds(globalpos))
                return slstRecver[i];
        return null;
    }

    /// <summary>
    /// Whether the position is in a box that has the rectangle's size and is centred on the node, wherever the pivot
    /// is.
    /// </summary>
    bool Holds(Vector3 globalpos)
    {
        if (!this.IsAlive() || Node.Get<UiRect>()?.Rect is not { } rect)
            return false;

        var at = Node.PointToLocal(globalpos);
        return MathF.Abs(at.X) < rect.Width / 2 && MathF.Abs(at.Y) < rect.Height / 2;
    }

    public void OnItemDragRelease(UIGameDragDropItem? itm)
    {
        goEvent?.Send(sEvent, this, required: true);
        nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams2(this, itm));
    }
}
