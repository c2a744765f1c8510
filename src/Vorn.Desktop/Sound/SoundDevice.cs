using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

/// <summary>The loudspeaker. Without one the game goes on silently: the engine's clocks do not listen to it.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>Samples that are mixed at a time, left and right counted singly.</summary>
    const int Portion = 1024;

    /// <summary>Between two looks whether the device is still there.</summary>
    static readonly TimeSpan lookEvery = TimeSpan.FromSeconds(2);

    readonly Mixer mixer = new();
    readonly bool existed;
    SDL_AudioStream* stream;
    GCHandle<Mixer> handle;
    long looked = Stopwatch.GetTimestamp();

    /// <summary>How far the mixer is while nothing plays what it mixes.</summary>
    long mixed;

    public SoundDevice()
    {
        handle = new GCHandle<Mixer>(mixer);
        Open();
        existed = stream != null;
        if (!existed)
            Report.Warning("There is no sound device: the game is silent.");
        else
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver()); // another would take the server's card
    }

    public void Take(in SoundOrder order)
    {
        if (existed)
            mixer.Take(order);
    }

    /// <summary>Comes every frame. A sound server that was restarted is found only by starting anew.</summary>
    public void Keep()
    {
        if (!existed)
            return;

        if (stream == null)
            MixUnheard();
        if (Stopwatch.GetElapsedTime(looked) < lookEvery)
            return;

        looked = Stopwatch.GetTimestamp();
        if (HasDevice())
            return;

        if (stream != null)
            mixed = looked;
        Close();
        Open();
    }

    public void Dispose()
    {
        Close();
        handle.Dispose();
    }

    /// <summary>Else all that was to be heard in the meantime would sound at once with the next device.</summary>
    void MixUnheard()
    {
        Span<float> samples = stackalloc float[Portion];
        long length = Stopwatch.Frequency * (Portion / 2) / Mixer.Rate;
        long now = Stopwatch.GetTimestamp();
        for (; mixed + length <= now; mixed += length)
            mixer.Mix(samples);
    }

    static bool HasDevice()
    {
        int count = 0;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    void Open()
    {
        var form = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = 2,
            freq = Mixer.Rate,
        };
        if (MayExist() && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(
                SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK,
                &form,
                &Fill,
                GCHandle<Mixer>.ToIntPtr(handle)
            );

        if (stream != null)
            SDL_ResumeAudioStreamDevice(stream);
    }

    void Close()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>
    /// Without a card and without a sound server, Linux's sound library fills the terminal with its troubles.
    /// </summary>
    static bool MayExist()
    {
        if (!OperatingSystem.IsLinux() || Directory.Exists("/dev/snd"))
            return true;
        if (SDL_GetHint(SDL_HINT_AUDIO_DRIVER) != null || Environment.GetEnvironmentVariable("PULSE_SERVER") != null)
            return true;

        string sockets = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run";
        return File.Exists(Path.Combine(sockets, "pulse/native")) || File.Exists(Path.Combine(sockets, "pipewire-0"));
    }

    /// <summary>Runs on the sound thread, whenever the device wants more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint handle, SDL_AudioStream* stream, int wantedBytes, int allBytes)
    {
        Mixer mixer = GCHandle<Mixer>.FromIntPtr(handle).Target;
        float* samples = stackalloc float[Portion];
        for (int bytes = 0; bytes < wantedBytes; bytes += Portion * sizeof(float))
        {
            mixer.Mix(new Span<float>(samples, Portion));
            SDL_PutAudioStreamData(stream, (nint)samples, Portion * sizeof(float));
        }
    }
}
