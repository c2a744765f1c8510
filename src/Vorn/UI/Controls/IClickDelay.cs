namespace Vorn;

/// <summary>
/// Lets its node ignore clicks for a while. What the player presses before <see cref="TakesClicks"/> is true does not
/// count as a click, however late he lets go.
/// </summary>
public interface IClickDelay
{
    bool TakesClicks { get; }
}
