namespace Vorn;

/// <summary>What the devices say at one moment. Positions in units of 1/1080 of the window height, from the lower left.</summary>
public sealed class InputFrame
{
    public Vector2 Mouse;
    public bool Left, Right, Middle;
    public float Wheel;
    public string Typed = "";
    public HashSet<Key> Keys { get; } = [];
    /// <summary>Fingers now on the glass; phases are formed by the engine.</summary>
    public List<Finger> Fingers { get; } = [];
    public void Clear() { Wheel = 0; Typed = ""; Keys.Clear(); Fingers.Clear(); Left = Right = Middle = false; }
}
