namespace Orvel.Packing;

/// <summary>
/// A note of a <see cref="Song"/>. Times in seconds, the pitch in hertz; a drum takes its kind in place of a pitch.
/// </summary>
readonly record struct Note(float At, float Length, float Pitch, float Gain);
