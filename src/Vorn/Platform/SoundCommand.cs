namespace Vorn;

/// <summary>One command to the sound device. <see cref="Voice"/> is the number of the playing sound.</summary>
public readonly record struct SoundCommand(int Voice, SoundAction Action, SoundClip? Clip, float Value);
