/*
 * Turns the polled state of mouse, fingers and wheel into pointer calls on nodes. Route passes
 * each pointer to Follow, which compares it with the state kept in its Pointer and goes on to
 * Press, Move or Lift. Press chooses the nodes that the later calls go to, and Lift clears them,
 * so a drag or an up reaches its node even when the pointer is elsewhere by then. Tell hands each
 * call to the components of a node.
 */
namespace Vorn;

/// <summary>
/// Notifies nodes of what the mouse and the fingers do to them. Each pointer is followed separately.
/// </summary>
sealed class PointerRouter(CanvasWorld world)
{
    enum Call
    {
        Down,
        Up,
        Click,
        Exit,
        MayDrag,
        BeginDrag,
        Drag,
        EndDrag,
    }

    /// <summary>
    /// Stays in the list after the lift and serves the next press with the same id, so Press has to
    /// set every field that an earlier press left behind.
    /// </summary>
    sealed class Pointer
    {
        internal readonly PointerEvent Event = new();
        internal Vector2 Start;
        internal Node? Down;
        internal Node? Click;
        internal Node? Drag;
        internal Node? Exit;
        internal bool IsHeld;
        internal bool IsDragging;
        internal bool IsSeen;
    }

    /// <summary>
    /// How far a pointer has to move to begin a drag, in screen units. A finger is never quite still.
    /// </summary>
    const float DragStart = 5;

    /// <summary>
    /// Replaces <see cref="DragStart"/> in a <see cref="ScrollView"/>: in a list nearly every press is meant as a
    /// click.
    /// </summary>
    const float ScrollStart = 20;

    /// <summary>
    /// Negative ids cannot meet the mouse, which is 0, or a finger, which is its Id + 1.
    /// </summary>
    const int WheelPointer = -1;
    const int KeyPointer = -2;

    readonly List<Pointer> pointers = [];

    internal readonly ClickSense Sense = new(world);

    internal void Route()
    {
        Sense.Watch();
        for (int i = 0; i < pointers.Count; i++)
            pointers[i].IsSeen = false;
        Follow(0, Input.Mouse, Input.MouseHeld(0));
        for (int i = 0; i < Input.TouchCount; i++)
        {
            var finger = Input.Touch(i);
            if (finger.Phase == FingerPhase.Cancelled)
                Get(finger.Id + 1).Click = null; // the player did not mean to press anything
            Follow(finger.Id + 1, finger.Position, finger.Phase is not (FingerPhase.Ended or FingerPhase.Cancelled));
        }
        // A held finger that is missing from the input would otherwise stay held; it is lifted at
        // its last known position.
        for (int i = 0; i < pointers.Count; i++)
            if (pointers[i] is { IsHeld: true, IsSeen: false } lost)
                Lift(lost);
        if (Input.Wheel != 0)
            Wheel(Input.Mouse, Input.Wheel);
    }

    void Follow(int id, Vector2 at, bool isHeld)
    {
        var pointer = Get(id);
        pointer.IsSeen = true;
        if (!pointer.IsHeld)
        {
            if (isHeld)
                Press(pointer, at);
            return;
        }
        // Moving comes before lifting: a jump in the last frame can still begin a drag, and that
        // rules out the click.
        if (at != pointer.Event.Position)
            Move(pointer, at);
        if (!isHeld)
            Lift(pointer);
    }

    /// <summary>
    /// Presses and lifts within one call, so the nodes get the same down, up and click calls as
    /// from a real pointer, but no drag.
    /// </summary>
    internal void Click(Vector2 at)
    {
        var pointer = Get(KeyPointer);
        Press(pointer, at);
        Lift(pointer);
    }

    Pointer Get(int id)
    {
        for (int i = 0; i < pointers.Count; i++)
            if (pointers[i].Event.Id == id)
                return pointers[i];
        var made = new Pointer();
        made.Event.Id = id;
        pointers.Add(made);
        return made;
    }

    void Press(Pointer p, Vector2 at)
    {
        var e = p.Event;
        e.Position = at;
        e.Delta = default;
        p.Start = at;
        world.Hit(e);
        p.IsHeld = true;
        p.IsDragging = false;
        // Where no node takes the down, the nearest one that handles the up is kept, so that Lift
        // can notify it.
        p.Down = Nearest<IPointerDown>(e.Hit) ?? Nearest<IPointerUp>(e.Hit);
        p.Click = Sense.Takes(e);
        p.Drag = Nearest<IPointerDrag>(e.Hit);
        p.Exit = Nearest<IPointerExit>(e.Hit);
        // Ends typing elsewhere before the down call, so Submitted listeners run ahead of the
        // pressed node's handlers.
        world.Focus?.LookAway(e.Hit);
        Tell(p.Down, Call.Down, e);
        Tell(p.Drag, Call.MayDrag, e);
    }

    void Move(Pointer p, Vector2 at)
    {
        var e = p.Event;
        e.Delta = at - e.Position;
        e.Position = at;
        world.Hit(e);
        Drag(p);
        if (p.Exit is null || IsInside(e.Hit, p.Exit))
            return;

        if (p.IsDragging)
            world.Hit(e); // the drag may have moved the node along with the pointer
        if (IsInside(e.Hit, p.Exit))
            return;

        // Cleared before the call: one press gives at most one exit, even if the pointer returns
        // and leaves again.
        var left = p.Exit;
        p.Exit = null;
        Tell(left, Call.Exit, e);
    }

    void Drag(Pointer p)
    {
        var e = p.Event;
        if (p.Drag is null)
            return;

        if (!p.IsDragging)
        {
            // Measured from the start of the press, so slow movement adds up: 12 units away begins
            // a drag on an ordinary node, but not in a ScrollView.
            float slip = p.Drag.Get<ScrollView>() is null ? DragStart : ScrollStart;
            if (Vector2.Distance(e.Position, p.Start) < slip)
                return;

            p.IsDragging = true;
            Sense.Forget(e.Id);
            Tell(p.Drag, Call.BeginDrag, e);
        }
        // The frame that begins a drag also sends its first Drag, with the same position and
        // delta.
        Tell(p.Drag, Call.Drag, e);
    }

    void Lift(Pointer p)
    {
        var e = p.Event;
        e.Delta = default;
        p.IsHeld = false;
        world.Hit(e);
        Tell(p.Down, Call.Up, e);
        if (!p.IsDragging && Nearest<IPointerClick>(e.Hit) != p.Click)
            world.Hit(e); // the call may have restored a button that had shrunk under the finger
        bool isClick = p.Click is not null && !p.IsDragging && Nearest<IPointerClick>(e.Hit) == p.Click;
        if (isClick && !Sense.Awaits(p.Click!)) // two fingers may have pressed it at once
            Click(p.Click!, e);
        if (p.IsDragging)
            Tell(p.Drag, Call.EndDrag, e);
        // Reaches views whose OnEndDrag was not called; they would otherwise stay dragged and
        // ignore other pointers.
        for (int i = 0; i < world.Scrolls.Count; i++)
            world.Scrolls[i].LetGo(e);
        p.Down = null;
        p.Click = null;
        p.Drag = null;
        p.Exit = null;
    }

    void Click(Node clicked, PointerEvent e)
    {
        // Set only while the click handlers run. Tell catches their exceptions, so the reset is
        // still reached.
        Sense.Clicked = clicked;
        Tell(clicked, Call.Click, e);
        Sense.Clicked = null;
    }

    void Wheel(Vector2 at, float turns)
    {
        var e = Get(WheelPointer).Event;
        e.Position = at;
        world.Hit(e);
        // A view with nothing to scroll passes the wheel to the next one outwards. One that is
        // merely at its end still takes it.
        for (var node = e.Hit; node is not null; node = node.Parent)
            if (node.Get<ScrollView>() is { IsLive: true } view && view.Turn(turns))
            {
                Sense.Forget(0);
                return;
            }
    }

    internal static Node? Nearest<T>(Node? node)
        where T : class
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<T>() is not null)
                return node;
        return null;
    }

    internal static bool IsInside(Node? node, Node of)
    {
        for (; node is not null; node = node.Parent)
            if (node == of)
                return true;
        return false;
    }

    /// <summary>
    /// Notifies all components of the node that handle this call, inactive ones too. A node that is not live gets no
    /// calls.
    /// </summary>
    static void Tell(Node? node, Call call, PointerEvent e)
    {
        if (node is null)
            return;

        // Count and liveness are read again for each component, since a handler may remove
        // components or end the node's life.
        for (int i = 0; i < node.ComponentCount && node.IsLive; i++)
        {
            var c = node.ComponentAt(i);
            try
            {
                Tell(c, call, e);
            }
            catch (Exception failure)
            {
                Report.Failure(failure, c);
            }
        }
    }

    /// <summary>
    /// Casting to the interface also reaches the default methods of IPointerDrag that a component
    /// does not define itself.
    /// </summary>
    static void Tell(Component c, Call call, PointerEvent e)
    {
        switch (call)
        {
            case Call.Down:
                (c as IPointerDown)?.OnPointerDown(e);
                break;
            case Call.Up:
                (c as IPointerUp)?.OnPointerUp(e);
                break;
            case Call.Click:
                (c as IPointerClick)?.OnPointerClick(e);
                break;
            case Call.Exit:
                (c as IPointerExit)?.OnPointerExit(e);
                break;
            case Call.MayDrag:
                (c as IPointerDrag)?.OnInitializePotentialDrag(e);
                break;
            case Call.BeginDrag:
                (c as IPointerDrag)?.OnBeginDrag(e);
                break;
            case Call.Drag:
                (c as IPointerDrag)?.OnDrag(e);
                break;
            case Call.EndDrag:
                (c as IPointerDrag)?.OnEndDrag(e);
                break;
        }
    }
}
