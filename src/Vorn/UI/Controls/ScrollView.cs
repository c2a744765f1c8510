namespace Vorn;

/// <summary>
/// Lets the player scroll its content by dragging or with the mouse wheel. After a drag, the content glides on.
/// </summary>
public class ScrollView : Component, IPointerDrag
{
    /// <summary>The fraction of its speed that gliding content keeps after a second.</summary>
    const float Keep = 0.135f;

    /// <summary>The rate at which content that was pulled out of its bounds comes back.</summary>
    const float Return = 12;

    /// <summary>How far one notch of the wheel scrolls.</summary>
    const float Notch = 90;

    /// <summary>Lengths that differ by less are the same.</summary>
    const float Rounding = 0.01f;

    /// <summary>Content that was held still for this many seconds stays there when the pointer lets go.</summary>
    const float Rest = 0.05f;

    /// <summary>
    /// Content that was held still for this many seconds loses its speed, even if the pointer then moves it again.
    /// Longer than <see cref="Rest"/>: on a slow machine, a frame without movement may lie between two moves.
    /// </summary>
    const float Hold = 0.1f;

    /// <summary>Content that moves no further than this is held still: no hand is quite still.</summary>
    const float Tremble = 5;

    Vector2 grip;
    Vector2 start;
    Vector2 speed;

    /// <summary>The id of the pointer that drags the content.</summary>
    int pointer;

    /// <summary>Where the content has been held still for <see cref="rested"/> seconds.</summary>
    Vector2 restsAt;
    float rested;

    [Data]
    public Node? Content { get; set; }

    [Data]
    public bool Horizontal { get; set; }

    [Data]
    public bool Vertical { get; set; } = true;

    /// <summary>
    /// Called when the content was dragged or scrolled by the wheel, glides on, or returns into its bounds. Not called
    /// when code moves it.
    /// </summary>
    [Data]
    public Calls Changed { get; } = new();
    public bool IsDragged { get; private set; }

    /// <summary>0 to 1 on each axis: 0 shows the content's left and lower end.</summary>
    public Vector2 Place
    {
        get =>
            Measure() is { } m
                ? new(
                    PlaceOn(m.View.X, m.View.Width, m.Min.X, m.Max.X),
                    PlaceOn(m.View.Y, m.View.Height, m.Min.Y, m.Max.Y)
                )
                : default;
        set
        {
            if (Measure() is not { } m)
                return;

            speed = default;
            var room = m.Max - m.Min - m.View.Size;
            var to =
                new Vector2(m.View.X, m.View.Y)
                - Vector2.Max(room, default) * Vector2.Clamp(value, default, Vector2.One);
            MoveBy(new(room.X > 0 ? to.X - m.Min.X : 0, room.Y > 0 ? to.Y - m.Min.Y : 0));
        }
    }

    static float PlaceOn(float view, float length, float min, float max) =>
        max - min > length ? Math.Clamp((view - min) / (max - min - length), 0f, 1f) : 0;

    public void StopMoving() => speed = default;

    /// <summary>Lays the content out and puts it back inside its bounds.</summary>
    public void Rebuild()
    {
        if (!Content.IsAlive())
            return;

        Engine.Current!.Canvases.ArrangeLayouts(); // the rows may be layout groups themselves
        Content.Get<LayoutGroup>()?.Rebuild();
        if (!IsDragged && Measure() is { } m)
            MoveBy(-Beyond(m));
    }

    /// <summary>Whether the content may follow this pointer. While one drags it, all others are ignored.</summary>
    protected bool Follows(PointerEvent e) => !IsDragged || e.Id == pointer;

    public virtual void OnInitializePotentialDrag(PointerEvent e)
    {
        if (Follows(e))
            speed = default;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!Follows(e) || !IsLive || !Content.IsAlive())
            return;
        if (CanvasWorld.ToPlane(Node, e.Position - e.Delta) is not { } at)
            return;

        IsDragged = true;
        pointer = e.Id;
        rested = 0;
        grip = at;
        start = restsAt = Local;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsDragged || !Follows(e) || !IsLive || CanvasWorld.ToPlane(Node, e.Position) is not { } at)
            return;

        var before = Local;
        MoveBy(OnAxes(start + at - grip) - OnAxes(before));
        if (Measure() is not { } m)
            return;

        var beyond = Beyond(m);
        MoveBy(new Vector2(Stretch(beyond.X, m.View.Width), Stretch(beyond.Y, m.View.Height)) - beyond);
        if (Clock.Delta > 0)
            speed = Vector2.Lerp(speed, (Local - before) / Clock.Delta, Math.Min(1, 10 * Clock.Delta));
        if (Local != before)
            Changed.Invoke();
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (!Follows(e))
            return;

        IsDragged = false;
        if (rested >= Rest)
            speed = default;
    }

    /// <summary>
    /// Called when a pointer was lifted: a row that had passed the drag on may have gone, and not have passed on its
    /// end.
    /// </summary>
    internal void LetGo(PointerEvent e) => IsDragged &= e.Id != pointer;

    /// <summary>
    /// Content that is pulled out of its bounds follows the pointer less and less, up to half the view.
    /// </summary>
    static float Stretch(float beyond, float view) => view <= 0 ? 0 : beyond / (1 + MathF.Abs(beyond) / (view * 0.5f));

    /// <summary>Scrolls by the mouse wheel. Returns false if there is nothing to scroll.</summary>
    internal bool Turn(float notches)
    {
        if (Measure() is not { } m)
            return false;

        var size = m.Max - m.Min;
        bool goesDown = Vertical && size.Y > m.View.Height + Rounding;
        if (!goesDown && (!Horizontal || size.X <= m.View.Width))
            return false;

        speed = default;
        var before = Local;
        MoveBy(goesDown ? new(0, -notches * Notch) : new(notches * Notch, 0));
        if (Measure() is { } after)
            MoveBy(-Beyond(after));
        if (Local != before)
            Changed.Invoke();
        return true;
    }

    /// <summary>Called once a frame: lets the content glide on, and takes it back into its bounds.</summary>
    internal void Advance(float delta)
    {
        if (delta <= 0 || Measure() is not { } m)
            return;
        if (IsDragged)
        {
            bool rests = Vector2.Distance(Local, restsAt) <= Tremble;
            rested = rests ? rested + delta : 0;
            restsAt = rests ? restsAt : Local;
            if (rested >= Hold)
                speed = default;
            return;
        }

        var beyond = Beyond(m);
        if (speed == default && beyond == default)
            return;

        var before = Local;
        speed = new(beyond.X == 0 ? speed.X : 0, beyond.Y == 0 ? speed.Y : 0);
        var back = beyond.Length() < 0.5f ? beyond : beyond * (1 - MathF.Exp(-Return * delta));
        MoveBy(speed * delta - back);
        speed *= MathF.Pow(Keep, delta);
        if (speed.Length() < 5)
            speed = default;
        if (Local != before)
            Changed.Invoke();
    }

    Vector2 Local => Content!.LocalPosition is var p ? new(p.X, p.Y) : default;

    Vector2 OnAxes(Vector2 v) => new(Horizontal ? v.X : 0, Vertical ? v.Y : 0);

    void MoveBy(Vector2 way)
    {
        way = OnAxes(way);
        if (way == default || !float.IsFinite(way.X + way.Y))
            return;

        Content!.LocalPosition += new Vector3(way, 0);
    }

    /// <summary>
    /// The view and the bounds of the content, in the space of the content's parent. The axes of that space must be
    /// those of the view.
    /// </summary>
    (Rect View, Vector2 Min, Vector2 Max)? Measure()
    {
        if (!Content.IsAlive() || Content.Get<UiRect>() is not { } content || Node.Get<UiRect>() is not { } own)
            return null;

        var view = own.Rect;
        for (var n = Content.Parent; n is not null && n != Node; n = n.Parent)
            view = new(view.X - n.LocalPosition.X, view.Y - n.LocalPosition.Y, view.Width, view.Height);
        var rect = content.Rect;
        var scale = new Vector2(Content.LocalScale.X, Content.LocalScale.Y);
        var min = Local + new Vector2(rect.X, rect.Y) * scale;
        var size = rect.Size * scale;
        // Content that is smaller than the view is placed in it by its pivot.
        var room = Vector2.Max(view.Size - size, default);
        min -= room * content.Pivot;
        return (view, min, min + size + room);
    }

    /// <summary>How far the content is out of its bounds.</summary>
    Vector2 Beyond((Rect View, Vector2 Min, Vector2 Max) m) =>
        OnAxes(
            new(BeyondOn(m.View.X, m.View.Right, m.Min.X, m.Max.X), BeyondOn(m.View.Y, m.View.Top, m.Min.Y, m.Max.Y))
        );

    static float BeyondOn(float low, float high, float min, float max) =>
        min > low + Rounding ? min - low
        : max < high - Rounding ? max - high
        : 0;

    internal override void Join() => Engine.Current?.Canvases.Scrolls.Add(this);

    internal override void Leave()
    {
        IsDragged = false;
        speed = default;
        Engine.Current?.Canvases.Scrolls.Remove(this);
    }
}
