namespace Vorn;

/// <summary>
/// Shows a film in a texture. Its clock never waits for the pictures. One that takes long to decode is shown late;
/// after it comes the one that is due by then, and those between are skipped.
/// </summary>
public sealed class VideoPlayer : Component
{
    float position;

    /// <summary>The index of the picture that was asked for last; -1 for none.</summary>
    int wanted = -1;
    int voice;

    /// <summary>Whether a damaged picture of the clip was reported. Further ones are not.</summary>
    bool hasComplained;
    Task<Texture>? next;

    /// <summary>
    /// The texture of the latest picture. The next one is written into it, since software renderers often do not reuse
    /// the memory of a released texture.
    /// </summary>
    Texture? shown;

    [Data]
    public VideoClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;

            Halt();
            hasComplained = false;
            field = value;
        }
    }

    [Data]
    public RenderTexture? Target { get; set; }

    /// <summary>Plays the film's sound. If null, the sound goes straight to the device.</summary>
    [Data]
    public SoundSource? Sound { get; set; }
    public bool IsPrepared { get; private set; }
    public bool IsPlaying { get; private set; }

    internal bool IsDecoding => next is { IsCompleted: false };

    /// <summary>Gets the first picture ready; <see cref="IsPrepared"/> tells when it is.</summary>
    public void Prepare()
    {
        if (IsPrepared || !IsLive || !Clip.IsAlive())
            return;

        Ask(0);
        Enlist(Engine.Current!.Filming);
    }

    public void Play()
    {
        if (IsPlaying)
            Halt();
        if (!IsLive || !Clip.IsAlive())
            return;

        Prepare();
        IsPlaying = true;
        Enlist(Engine.Current!.Filming);
        if (Clip.Sound is not { } heard)
            return;

        if (Sound.IsAlive())
        {
            Sound.Clip = heard;
            Sound.Play();
            return;
        }
        voice = Engine.Current!.NewVoice();
        Engine.Current.Platform.Sound(new SoundCommand(voice, SoundAction.Play, heard, 0));
    }

    public void Halt()
    {
        bool played = IsPlaying;
        IsPlaying = false;
        IsPrepared = false;
        position = 0;
        wanted = -1;
        next = null;
        if (shown != null)
            Engine.Current?.Platform.Forget(shown);
        shown = null;
        Engine.Current?.Filming.Remove(this);
        if (!played || Clip?.Sound is not { } heard)
            return;

        if (voice != 0)
            Engine.Current?.Platform.Sound(new SoundCommand(voice, SoundAction.Halt, heard, 0));
        else if (Sound.IsAlive() && Sound.Clip == heard)
            Sound.Halt();
        voice = 0;
    }

    internal void Advance(float delta)
    {
        if (!Clip.IsAlive())
        {
            Halt();
            return;
        }
        if (next is null or { IsCompleted: true })
        {
            Show();
            IsPrepared = true;
        }
        if (!IsPlaying)
            return;

        position += delta;
        if (position >= Clip.Length)
            Halt();
        else if (next is null)
            Ask((int)(position * Clip.Rate));
    }

    /// <summary>Starts to decode a picture on another thread, while the game goes on.</summary>
    void Ask(int picture)
    {
        if (picture == wanted || picture >= Clip!.Count)
            return;

        wanted = picture;
        byte[] stored = Clip.Picture(picture);
        string name = Clip.Name;
        if (stored.Length > 0)
            next = Task.Run(() => Texture.Decode(stored, name));
    }

    void Show()
    {
        if (next?.Exception is { } failure)
        {
            if (!hasComplained)
                Report.Error($"film {Clip!.Name}, picture {wanted}: {failure.InnerException?.Message}");
            hasComplained = true;
        }
        else if (next?.Result is { } picture && Target.IsAlive())
        {
            if (shown?.Width == picture.Width && shown.Height == picture.Height)
                shown.Pixels = picture.Pixels;
            else
                shown = picture;
            shown.Upload();
            Draw.Copy(shown, Target);
        }
        next = null;
    }

    void Enlist(List<VideoPlayer> players)
    {
        if (!players.Contains(this))
            players.Add(this);
    }

    internal override void Leave() => Halt();
}
