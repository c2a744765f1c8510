namespace Vorn;

/// <summary>The frame's fingers, mouse and keys; positions in units of 1/1080 of the picture's height.</summary>
public static class Input
{
    static InputFrame now = new();
    static InputFrame before = new();
    static InputFrame? fed;
    static readonly List<Finger> fingers = [];

    public static int TouchCount => fingers.Count;

    public static Finger Touch(int i) => fingers[i];

    public static Vector2 Mouse => now.Mouse;

    /// <summary>0 is the left button, 1 the right, 2 the middle one.</summary>
    public static bool MouseHeld(int button) => Held(now, button);

    /// <summary>Went down in this frame.</summary>
    public static bool MouseDown(int button) => Held(now, button) && !Held(before, button);

    public static float Wheel => now.Wheel;

    public static bool Held(Key key) => now.Keys.Contains(key);

    /// <summary>Went down in this frame.</summary>
    public static bool Down(Key key) => now.Keys.Contains(key) && !before.Keys.Contains(key);

    /// <summary>A key or a mouse button went down in this frame, or a finger has touched the glass.</summary>
    public static bool AnyDown =>
        !now.Keys.IsSubsetOf(before.Keys)
        || MouseDown(0)
        || MouseDown(1)
        || MouseDown(2)
        || fingers.Exists(finger => finger.Phase == FingerPhase.Began);

    public static string Typed => now.Typed;

    /// <inheritdoc cref="InputFrame.Composing"/>
    internal static string Composing => now.Composing;

    /// <inheritdoc cref="InputFrame.ComposingCaret"/>
    internal static int ComposingCaret => now.ComposingCaret;

    /// <summary>The gyroscope; always zero, since a desktop has none.</summary>
    public static Vector2 Gyro => default;

    /// <summary>Replaces the devices for the next frame; for tests and tools.</summary>
    public static void Feed(InputFrame frame) => fed = frame;

    /// <summary>Reads the devices once; what they say then holds for the whole frame.</summary>
    internal static void BeginFrame(IPlatform platform)
    {
        (now, before) = (before, now);
        now.CopyFrom(before);
        now.Clear();
        if (fed != null)
            now.CopyFrom(fed);
        else
            platform.Poll(now);
        fed = null;
        FollowFingers();
    }

    internal static void Reset()
    {
        now = new();
        before = new();
        fed = null;
        fingers.Clear();
    }

    static void FollowFingers()
    {
        for (int i = fingers.Count - 1; i >= 0; i--)
        {
            var finger = fingers[i];
            int found = IndexOf(now.Fingers, finger.Id);
            if (finger.Phase is FingerPhase.Ended or FingerPhase.Cancelled)
            {
                fingers.RemoveAt(i); // a finger with the same id is a new touch
                continue;
            }
            if (found < 0)
                finger.Phase = FingerPhase.Ended;
            else if (now.Fingers[found].Phase == FingerPhase.Cancelled)
                finger.Phase = FingerPhase.Cancelled;
            else
            {
                var place = now.Fingers[found].Position;
                finger.Phase = place == finger.Position ? FingerPhase.Resting : FingerPhase.Moved;
                finger.Position = place;
            }
            fingers[i] = finger;
        }
        for (int i = 0; i < now.Fingers.Count; i++)
        {
            var touch = now.Fingers[i];
            if (touch.Phase != FingerPhase.Cancelled && IndexOf(fingers, touch.Id) < 0)
                fingers.Add(
                    new()
                    {
                        Id = touch.Id,
                        Position = touch.Position,
                        Phase = FingerPhase.Began,
                    }
                );
        }
    }

    static int IndexOf(List<Finger> list, int id)
    {
        for (int i = 0; i < list.Count; i++)
            if (list[i].Id == id)
                return i;
        return -1;
    }

    static bool Held(InputFrame frame, int button) =>
        button switch
        {
            0 => frame.Left,
            1 => frame.Right,
            2 => frame.Middle,
            _ => false,
        };
}
