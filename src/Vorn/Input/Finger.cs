namespace Vorn;

/// <summary>One finger on the glass.</summary>
public struct Finger
{
    public int Id;
    public FingerPhase Phase;
    public Vector2 Position;
}
