namespace Vorn;

/// <summary>
/// What the devices say at one moment. Positions in units of 1/1080 of the picture's height, from its lower left.
/// </summary>
public sealed class InputFrame
{
    public Vector2 Mouse;
    public bool Left;
    public bool Right;
    public bool Middle;
    public float Wheel;
    public string Typed = "";

    /// <summary>The letters that are being typed, and that an input method has not turned into words yet.</summary>
    public string Composing = "";

    /// <summary>The caret's index in <see cref="Composing"/>.</summary>
    public int ComposingCaret;
    public HashSet<Key> Keys { get; } = [];

    /// <summary>
    /// The fingers now on the glass, and those that the system has just taken back: their phase is
    /// <see cref="FingerPhase.Cancelled"/>. All other phases are ignored, as the engine works them out.
    /// </summary>
    public List<Finger> Fingers { get; } = [];

    /// <summary>
    /// Releases all keys, buttons and fingers, and drops texts and turns of the wheel. The mouse stays where it was.
    /// </summary>
    public void Clear()
    {
        Wheel = 0;
        Typed = "";
        Composing = "";
        ComposingCaret = 0;
        Keys.Clear();
        Fingers.Clear();
        Left = false;
        Right = false;
        Middle = false;
    }

    public void CopyFrom(InputFrame other)
    {
        Mouse = other.Mouse;
        Left = other.Left;
        Right = other.Right;
        Middle = other.Middle;
        Wheel = other.Wheel;
        Typed = other.Typed;
        Composing = other.Composing;
        ComposingCaret = other.ComposingCaret;
        Keys.Clear();
        foreach (var key in other.Keys)
            Keys.Add(key);
        Fingers.Clear();
        Fingers.AddRange(other.Fingers);
    }
}
