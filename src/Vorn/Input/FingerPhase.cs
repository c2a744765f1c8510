namespace Vorn;

public enum FingerPhase
{
    Began,
    Moved,
    Resting,
    Ended,
}
