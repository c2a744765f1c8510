namespace Orvel.Packing;

/// <summary>
/// A note of a <see cref="Song"/>. Times are in seconds, the pitch in hertz. For a drum, the pitch is the kind of drum.
/// </summary>
readonly record struct Note(float At, float Length, float Pitch, float Gain);
