namespace Vorn;

/// <summary>One word to the sound device. The number names the playing voice.</summary>
public readonly record struct SoundCommand(int Voice, SoundAction Action, SoundClip? Clip, float Value);
