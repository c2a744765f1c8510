namespace Vorn;

public enum FingerPhase
{
    Began,
    Moved,
    Resting,
    Ended,
}

/// <summary>One finger on the glass.</summary>
public struct Finger
{
    public int Id;
    public FingerPhase Phase;
    public Vector2 Position;
}
