namespace Vorn;

public enum FingerPhase
{
    Began,
    Moved,
    Resting,
    Ended,

    /// <summary>The system has taken the finger back, as for a gesture of the desktop.</summary>
    Cancelled,
}
