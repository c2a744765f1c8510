using static Vorn.Desktop.DeviceEventKind;

namespace Vorn.Desktop;

/// <summary>
/// Turns events into the states that frames see. A press and its release within one frame would not be seen at all. So
/// an event that would undo another of the same frame waits for the next frame, with all events after it. This keeps
/// their order, and loses none except taps that come faster than slow frames can show them.
/// </summary>
sealed partial class DeviceQueue
{
    /// <summary>A pointer that moves less than this in a frame is held still: no hand is quite still.</summary>
    const float Tremble = 5;

    /// <summary>
    /// The events that no frame has taken yet, each with the value of <see cref="frames"/> when it came.
    /// </summary>
    readonly List<(DeviceEvent Event, int Since)> waiting = [];
    readonly InputFrame state = new();

    /// <summary>What the last frame saw.</summary>
    readonly InputFrame last = new();

    /// <summary>The system's numbers of the fingers; a finger's index in here is its number in the engine.</summary>
    readonly List<long?> fingerSlots = [];

    /// <summary>Where the fingers of <see cref="fingerSlots"/> went down.</summary>
    readonly List<Vector2> fingerStarts = [];

    /// <summary>Where a mouse button last went down.</summary>
    Vector2 mouseStart;

    int frames;

    // What the frame that is being made has taken so far.
    readonly HashSet<Key> released = [];
    bool keyPressed;
    bool edited;
    bool pointerChanged;

    public void Add(in DeviceEvent happened)
    {
        int press = PressEndedBy(happened);
        if (press >= 0 && IsNeedlessTap(press, happened.At))
            waiting.RemoveAt(press);
        else
            waiting.Add((happened, frames));
    }

    public void NextFrame(InputFrame into)
    {
        frames++;
        state.Wheel = 0;
        state.Typed = "";
        state.Fingers.RemoveAll(finger => finger.Phase == FingerPhase.Cancelled);
        released.Clear();
        keyPressed = false;
        edited = false;
        pointerChanged = false;
        int taken = 0;
        while (taken < waiting.Count && FitsThisFrame(waiting[taken].Event))
        {
            Take(waiting[taken].Event);
            taken++;
        }
        waiting.RemoveRange(0, taken);
        last.CopyFrom(state);
        into.CopyFrom(state);
    }

    bool FitsThisFrame(in DeviceEvent next) =>
        next.Kind switch
        {
            // Waits if a key was pressed in this frame: for Control + V, the frame in which V goes down must see
            // Control held.
            KeyUp => !keyPressed,
            KeyDown => !released.Contains((Key)next.Which),

            // Waits after a key such as Backspace: a text box handles the text of a frame before such keys.
            Text or Composing => !edited && !pointerChanged,

            // Waits if the pointer has moved in this frame: a quick flick would end before any frame has seen how far
            // it went. A tap that only slips does not wait.
            ButtonUp => !pointerChanged && !HasMoved(mouseStart, last.Mouse, state.Mouse),
            FingerUp => !pointerChanged && !HasMoved(fingerSlots.IndexOf(next.Which)),

            // Waits after a pointer's press or release, so that the frame sees the pointer where that happened.
            _ => !pointerChanged,
        };

    bool HasMoved(int finger)
    {
        foreach (Finger now in state.Fingers)
        foreach (Finger before in last.Fingers)
            if (now.Id == finger && before.Id == finger)
                return HasMoved(fingerStarts[finger], before.Position, now.Position);
        return false;
    }

    /// <summary>
    /// Whether a pointer has moved since the last frame. A tap that slips a little from its start does not count.
    /// </summary>
    static bool HasMoved(Vector2 start, Vector2 before, Vector2 now)
    {
        bool onlySlips = IsNear(start, before) && IsNear(start, now);
        return !onlySlips && Vector2.Distance(before, now) >= Tremble;
    }

    void Take(in DeviceEvent next)
    {
        switch (next.Kind)
        {
            case KeyDown:
                state.Keys.Add((Key)next.Which);
                keyPressed = true;
                edited |= EditsText((Key)next.Which);
                break;
            case KeyUp:
                state.Keys.Remove((Key)next.Which);
                released.Add((Key)next.Which);
                break;
            case Text:
                state.Typed += next.Text;
                break;
            case Composing:
                state.Composing = next.Text;
                state.ComposingCaret = (int)next.Which;
                break;
            case Wheel:
                state.Wheel += next.At.Y;
                break;
            case MouseMove:
                state.Mouse = next.At;
                break;
            case ButtonDown or ButtonUp:
                TakeButton(next);
                break;
            default:
                TakeFinger(next);
                break;
        }
    }

    static bool EditsText(Key key) =>
        key is Key.Backspace or Key.Delete or Key.Left or Key.Right or Key.Home or Key.End or Key.Enter;

    void TakeButton(in DeviceEvent next)
    {
        bool held = next.Kind == ButtonDown;
        if (next.Which == DeviceEvent.LeftButton)
            state.Left = held;
        else if (next.Which == DeviceEvent.RightButton)
            state.Right = held;
        else
            state.Middle = held;

        if (held)
            mouseStart = next.At;
        state.Mouse = next.At;
        pointerChanged = true;
    }

    void TakeFinger(in DeviceEvent next)
    {
        int slot = fingerSlots.IndexOf(next.Which);
        if (slot < 0 && next.Kind == FingerDown)
        {
            slot = FreeSlot();
            fingerSlots[slot] = next.Which;
            fingerStarts[slot] = next.At;
            state.Fingers.Add(new Finger { Id = slot });
        }

        if (slot < 0)
            return;

        int index = 0;
        while (state.Fingers[index].Id != slot)
            index++;

        pointerChanged |= next.Kind != FingerMove;
        if (next.Kind == FingerUp)
        {
            state.Fingers.RemoveAt(index);
            fingerSlots[slot] = null;
        }
        else if (next.Kind == FingerCancel)
        {
            state.Fingers[index] = state.Fingers[index] with { Phase = FingerPhase.Cancelled };
            fingerSlots[slot] = null;
        }
        else
        {
            state.Fingers[index] = new Finger { Id = slot, Position = next.At };
        }
    }

    int FreeSlot()
    {
        if (!fingerSlots.Contains(null))
        {
            fingerSlots.Add(null);
            fingerStarts.Add(default);
        }
        return fingerSlots.IndexOf(null);
    }
}
