namespace Vorn;

public sealed class SoundClip : Asset
{
    public float Length { get; internal set; }
}

/// <summary>Plays a clip. Its clock runs with or without a device.</summary>
public sealed class SoundSource : Component
{
    [Data] public SoundClip? Clip { get; set; }
    [Data] public float Volume { get; set; } = 1f;
    [Data] public float Pitch { get; set; } = 1f;
    public float Position { get; set; }
    [Data] public bool Loop { get; set; }
    [Data] public bool AutoPlay { get; set; }
    public bool IsPlaying => false;
    public void Play() { }
    public void Halt() { }
}

/// <summary>Where the scene is heard from; sound itself has no place, the game fades it.</summary>
public sealed class SoundListener : Component;
