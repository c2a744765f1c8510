namespace Orvel.Showcase;

/// <summary>Something that a <see cref="Leg"/> waits for.</summary>
/// <param name="What">Completes "waited until …" when it never comes.</param>
/// <param name="Done">Asked after each frame.</param>
/// <param name="Seconds">How long at most, in the game's time.</param>
/// <param name="Quick">It depends on the game's time alone, so the frames may run as fast as they can.</param>
readonly record struct Step(string What, Func<bool> Done, float Seconds = 60, bool Quick = false);
