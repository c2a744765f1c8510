namespace Orvel;

/// <summary>When the effects of a death begin, and how long after that the character is destroyed.</summary>
public struct PlayerDieDelay
{
    /// <summary>
    /// Whether the burst, in which the effects start, waits until the character lies dead or plays the act
    /// <see cref="ActIds.Die"/>.
    /// </summary>
    public bool bWaitDeadLie;

    /// <summary>Frames from the start of the burst until the character is destroyed, at 50 a second.</summary>
    public float fDisappearDelay;
}
