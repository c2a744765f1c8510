namespace Orvel;

/// <summary>When a death bursts, and how many frames later the character is gone.</summary>
public struct PlayerDieDelay
{
    /// <summary>Not before the character lies on the ground.</summary>
    public bool bWaitDeadLie;
    public float fDisappearDelay;
}
