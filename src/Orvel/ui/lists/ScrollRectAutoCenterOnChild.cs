namespace Orvel;

/// <summary>
/// After a drag, lets the scroll view on the same node glide on until the nearest child is in the middle.
/// </summary>
public sealed class ScrollRectAutoCenterOnChild : Component
{
    /// <summary>The fraction of the remaining way that each frame covers.</summary>
    const float Glide = 0.7f;

    public UILuaNode? nodeEvent;

    /// <summary>Sent with the child that comes to the middle.</summary>
    public string sScrollFocusEvent = "";

    [NotData]
    public ScrollRectExtended? scroll;

    [NotData]
    public bool bIsAnimating;

    [NotData]
    public Vector3 vScrollDest;

    [NotData]
    public Vector3 vOriPos;

    protected override void OnCreated()
    {
        scroll = Node.Get<ScrollRectExtended>();
        if (scroll?.Content is not { } content)
            return;

        vOriPos = content.LocalPosition;
        scroll.cbDragBegin = OnScrollDragStart;
        scroll.cbDragEnd = OnScrollDragEnd;
    }

    public void OnScrollDragStart(PointerEvent eventData) => bIsAnimating = false;

    public void OnScrollDragEnd(PointerEvent eventData) => CenterOnNearestChild();

    public void CenterOnNearestChild()
    {
        if (GetNearestChild(scroll) is not { } child)
            return;

        vScrollDest = -child.LocalPosition;
        if (!scroll!.Horizontal)
            vScrollDest.X = vOriPos.X;
        if (!scroll.Vertical)
            vScrollDest.Y = vOriPos.Y;
        scroll.StopMoving(); // it would run on past the middle
        bIsAnimating = true;
        nodeEvent?.OnEventWithParam(sScrollFocusEvent, ScriptUtils.GetParams1(child));
    }

    public Node? GetNearestChild(ScrollView? sr)
    {
        if (!sr.IsAlive() || !sr.Content.IsAlive())
            return null;

        Node? found = null;
        float least = 100_000_000;
        for (int i = 0; i < sr.Content.ChildCount; i++)
        {
            var child = sr.Content.Child(i);
            if (!child.Active || child.Get<UiRect>() is not { } rect)
                continue;

            float way = Vector3.DistanceSquared(child.PointToWorld(new(rect.Rect.Center, 0)), Node.Position);
            if (way >= least)
                continue;

            least = way;
            found = child;
        }
        return found;
    }

    protected override void OnStep()
    {
        if (!bIsAnimating || scroll?.Content is not { } content || !content.IsAlive())
            return;

        var at = Vector3.Lerp(content.LocalPosition, vScrollDest, Glide);
        bIsAnimating = Vector3.DistanceSquared(at, vScrollDest) >= 0.01f;
        content.LocalPosition = bIsAnimating ? at : vScrollDest;
    }
}
