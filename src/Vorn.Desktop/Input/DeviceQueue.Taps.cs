using static Vorn.Desktop.DeviceEventKind;

namespace Vorn.Desktop;

// Decides which taps are skipped. Each takes two frames, and all that comes later waits behind it. Where frames are
// slow and a key is tapped quickly, the game would lag further and further behind its player.
sealed partial class DeviceQueue
{
    /// <summary>
    /// When a press has waited for this many frames, further taps of the same key or spot may be skipped.
    /// </summary>
    const int LongWait = 3;

    /// <summary>
    /// Positions less than this apart, in the engine's units, count as the same spot: a quick tap slips a little. A
    /// flick is longer, and another button is farther away.
    /// </summary>
    const float SamePlace = 15;

    /// <summary>
    /// The index of the waiting press that this event ends. -1 if it ends none, or if a frame has already taken the
    /// press.
    /// </summary>
    int PressEndedBy(in DeviceEvent happened)
    {
        if (happened.Kind is not (KeyUp or ButtonUp or FingerUp))
            return -1;

        for (int i = waiting.Count - 1; i >= 0; i--)
        {
            DeviceEvent earlier = waiting[i].Event;
            if (earlier.Which != happened.Which)
                continue;
            if (earlier.Kind == happened.Kind)
                return -1;
            if ((earlier.Kind, happened.Kind) is (KeyDown, KeyUp) or (ButtonDown, ButtonUp) or (FingerDown, FingerUp))
                return i;
        }
        return -1;
    }

    /// <summary>
    /// Whether a tap can be skipped, since an earlier press of the same key or spot has waited for long. The tap's own
    /// wait does not count: otherwise a single press that waits behind many presses of another key would be lost.
    /// </summary>
    bool IsNeedlessTap(int press, Vector2 releasedAt)
    {
        DeviceEvent tap = waiting[press].Event;
        bool isKey = tap.Kind == KeyDown;
        if (isKey ? MayEditText(press) : !IsNear(tap.At, releasedAt))
            return false;

        bool isNeedless = false;
        for (int i = 0; i < press; i++)
        {
            var (earlier, since) = waiting[i];
            if (IsSamePress(earlier, tap))
                isNeedless |= frames - since >= LongWait;
            else if (!isKey && IsElsewhere(earlier, tap.At))
                isNeedless = false; // the player has done something else in between, so he means this tap
        }
        return isNeedless;
    }

    /// <summary>Whether a waiting press of a key may edit text. With Control, letters do that, too.</summary>
    bool MayEditText(int press)
    {
        bool withControl = state.Keys.Contains(Key.Control);
        for (int i = 0; i <= press; i++)
            withControl |= waiting[i].Event is { Kind: KeyDown, Which: (long)Key.Control };
        return withControl || EditsText((Key)waiting[press].Event.Which);
    }

    static bool IsSamePress(in DeviceEvent one, in DeviceEvent other) =>
        one.Kind == other.Kind
        && (one.Which == other.Which || one.Kind == FingerDown) // each touch has a number of its own
        && IsNear(one.At, other.At);

    /// <summary>A press or a release at another place, or the wheel, which moves a list below the mouse.</summary>
    static bool IsElsewhere(in DeviceEvent happened, Vector2 place) =>
        happened.Kind == Wheel
        || (happened.Kind is ButtonDown or ButtonUp or FingerDown or FingerUp && !IsNear(happened.At, place));

    static bool IsNear(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < SamePlace;
}
