namespace Orvel;

/// <summary>When the effects of a death begin, and how long after that the character is destroyed.</summary>
public struct PlayerDieDelay
{
    /// <summary>The burst waits until the character lies on the ground.</summary>
    public bool bWaitDeadLie;

    /// <summary>Frames of an act from the burst until the character is gone.</summary>
    public float fDisappearDelay;
}
