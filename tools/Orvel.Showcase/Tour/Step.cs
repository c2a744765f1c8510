namespace Orvel.Showcase;

/// <summary>Something that a <see cref="Leg"/> waits for.</summary>
/// <param name="What">What should happen, for the message when it does not.</param>
/// <param name="Done">Asked after each frame.</param>
/// <param name="Seconds">How long at most, in the game's time.</param>
/// <param name="Quick">It depends on the game's time alone, so the frames may run as fast as they can.</param>
readonly record struct Step(string What, Func<bool> Done, float Seconds = 60, bool Quick = false);
