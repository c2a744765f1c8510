using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

/// <summary>
/// The loudspeaker. Without one the game goes on silently, since the engine's clocks do not depend on it. A sound
/// server may hang, and then a thread that calls it hangs, too. So this class has a thread of its own for that.
/// </summary>
sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>Linux's own sound library, without a server. It writes its troubles to the terminal.</summary>
    const string Alsa = "alsa";

    /// <summary>The time between two checks whether the device is still there.</summary>
    static readonly TimeSpan lookEvery = TimeSpan.FromSeconds(2);

    /// <summary>If a server takes longer than this to release the device, it hangs.</summary>
    static readonly TimeSpan longestClose = TimeSpan.FromSeconds(2);

    readonly SoundFeed feed = new();
    readonly ManualResetEventSlim closing = new();
    readonly Thread keeper;

    // Only the thread above uses the fields from here on.
    GCHandle<SoundFeed> handle;
    SDL_AudioStream* stream;

    /// <summary>When the stream was opened, on the <see cref="Stopwatch"/>.</summary>
    long opened;

    /// <summary>The number of devices at the last check.</summary>
    int devices;

    /// <summary>
    /// What <see cref="Arrivals"/> returned when the library's audio part was started; 0 to start it again.
    /// </summary>
    long arrivals;

    public SoundDevice()
    {
        keeper = new Thread(Keep) { IsBackground = true, Name = "sound device" };
        keeper.Start();
    }

    public void Take(in SoundCommand command) => feed.Take(command);

    /// <inheritdoc cref="SoundFeed.PassUnheard"/>
    public void PassUnheard() => feed.PassUnheard();

    /// <summary>If a sound server hangs, what it still holds is freed only when the process ends.</summary>
    public void Dispose()
    {
        closing.Set();
        if (keeper.Join(longestClose))
            SoundSamples.EndAudio();
    }

    void Keep()
    {
        handle = new GCHandle<SoundFeed>(feed);
        Look();
        if (stream == null)
            Report.Warning("There is no sound device: the game is silent.");
        while (!closing.Wait(lookEvery))
            Look();
        Close();
        handle.Dispose();
    }

    void Look()
    {
        int before = devices;
        devices = CountDevices();
        // If nothing was open and a device has come, the library lists it but never plays on it. If the device or
        // server in use is gone, it may be back already. In both cases the library has to start again.
        if (stream == null ? devices > before : devices == 0 || HasStopped())
            arrivals = 0;

        // The library uses a new server or device only after a restart, and is not made for many restarts.
        long latest = Arrivals();
        bool isNew = latest != arrivals && latest != 0;
        if (isNew)
        {
            Close();
            if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
                SDL_RunOnMainThread(&EndAudio, 0, true); // the event loop uses it, too
            arrivals = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? latest : 0;
            devices = CountDevices();
        }
        if (stream == null && (isNew || SDL_GetCurrentAudioDriver() != Alsa))
            Open();
    }

    static int CountDevices()
    {
        int count = 0;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count;
    }

    /// <summary>
    /// Whether the device has played, but has asked for no more samples for a while. The library does not notice the
    /// end of every server.
    /// </summary>
    bool HasStopped() => feed.Wanted > opened && Stopwatch.GetElapsedTime(feed.Wanted) > lookEvery;

    void Open()
    {
        var form = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = 2,
            freq = Mixer.Rate,
        };
        stream = SDL_OpenAudioDeviceStream(
            SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK,
            &form,
            &Fill,
            GCHandle<SoundFeed>.ToIntPtr(handle)
        );
        if (stream == null)
            return;

        opened = Stopwatch.GetTimestamp();
        devices = CountDevices();
        string? driver = SDL_GetCurrentAudioDriver();
        if (driver != Alsa)
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver); // ALSA would take the card from a server that starts again
        SDL_ResumeAudioStreamDevice(stream);
    }

    void Close()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>
    /// A number that changes when a sound card or a sound server appears. 0 while Linux has none and no setting names
    /// one: trying to open sound would then fill the terminal with messages. Always 1 on other systems, which notify
    /// the library themselves.
    /// </summary>
    static long Arrivals()
    {
        if (!OperatingSystem.IsLinux())
            return 1;

        long sum = 0;
        string sockets = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run";
        string[] signs = ["/dev/snd", $"{sockets}/pulse/native", $"{sockets}/pulse/pid", $"{sockets}/pipewire-0"];
        foreach (string sign in signs)
            if (Path.Exists(sign))
                sum += File.GetLastWriteTimeUtc(sign).Ticks;

        bool isNamed =
            SDL_GetHint(SDL_HINT_AUDIO_DRIVER) != null || Environment.GetEnvironmentVariable("PULSE_SERVER") != null;
        return sum == 0 && isNamed ? 1 : sum;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void EndAudio(nint nothing) => SoundSamples.EndAudio();

    /// <summary>Runs on a thread of the library, whenever the device wants more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint feed, SDL_AudioStream* stream, int wantedBytes, int allBytes) =>
        GCHandle<SoundFeed>.FromIntPtr(feed).Target.Fill(stream, wantedBytes);
}
