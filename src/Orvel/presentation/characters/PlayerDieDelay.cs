namespace Orvel;

/// <summary>When the burst of a death begins, and how many frames later the character is gone.</summary>
public struct PlayerDieDelay
{
    /// <summary>The burst waits until the character lies on the ground.</summary>
    public bool bWaitDeadLie;

    /// <summary>Frames of an act from the burst until the character is gone.</summary>
    public float fDisappearDelay;
}
