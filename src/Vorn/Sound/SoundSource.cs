namespace Vorn;

/// <summary>
/// Plays a clip. It counts the time itself, so the clip also ends where there is no sound device.
/// </summary>
public sealed class SoundSource : Component
{
    float position;
    int voice;

    /// <summary>Setting another clip stops the source and takes <see cref="Position"/> back to 0.</summary>
    [Data]
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;

            Halt();
            field = value;
        }
    }

    [Data]
    public float Volume
    {
        get;
        set => Change(ref field, value, SoundAction.Volume);
    } = 1f;

    [Data]
    public float Pitch
    {
        get;
        set => Change(ref field, value, SoundAction.Pitch);
    } = 1f;

    [Data]
    public bool Loop
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (IsPlaying)
                Tell(SoundAction.Loop, value ? 1 : 0);
        }
    }

    /// <summary>Plays whenever it becomes live.</summary>
    [Data]
    public bool AutoPlay { get; set; }

    /// <summary>
    /// Seconds into the clip. 0 while nothing plays, unless it has been set so that <see cref="Play"/> starts there.
    /// </summary>
    public float Position
    {
        get => position;
        set
        {
            position = Math.Clamp(value, 0, Clip?.Length ?? 0);
            if (IsPlaying)
                Tell(SoundAction.Seek, position);
        }
    }

    public bool IsPlaying { get; private set; }

    /// <summary>
    /// Plays from <see cref="Position"/>, or from the beginning if the source is already playing. A source that is not
    /// live stays silent.
    /// </summary>
    public void Play()
    {
        if (IsPlaying)
            Halt();
        if (!IsLive || !Clip.IsAlive() || Engine.Current is not { } engine)
            return;

        if (position >= Clip.Length)
            position = 0;
        voice = engine.NewVoice();
        IsPlaying = true;
        engine.Sounding.Add(this);
        Tell(SoundAction.Volume, Volume);
        Tell(SoundAction.Pitch, Pitch);
        Tell(SoundAction.Loop, Loop ? 1 : 0);
        Tell(SoundAction.Play, position);
    }

    public void Halt()
    {
        position = 0;
        if (!IsPlaying)
            return;

        IsPlaying = false;
        Engine.Current?.Sounding.Remove(this);
        Tell(SoundAction.Halt, 0);
    }

    internal void Advance(float delta)
    {
        position += delta * Pitch;
        if (Clip.IsAlive() && position >= 0 && position < Clip.Length)
            return;

        if (Loop && Clip is { Destroyed: false, Length: > 0 })
            position -= MathF.Floor(position / Clip.Length) * Clip.Length;
        else
            Halt();
    }

    void Change(ref float field, float value, SoundAction action)
    {
        if (field == value)
            return;

        field = value;
        if (IsPlaying)
            Tell(action, value);
    }

    void Tell(SoundAction action, float value) =>
        Engine.Current?.Platform.Sound(new SoundCommand(voice, action, Clip, value));

    internal override void Join()
    {
        if (AutoPlay)
            Play();
    }

    internal override void Leave() => Halt();
}
