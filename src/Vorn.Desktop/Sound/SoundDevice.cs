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

    readonly Mixer mixer = new();
    readonly SDL_AudioStream* stream;
    GCHandle<Mixer> handle;

    public SoundDevice()
    {
        handle = new GCHandle<Mixer>(mixer);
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

        if (stream == null)
            Report.Warning("There is no sound device: the game is silent.");
        else
            SDL_ResumeAudioStreamDevice(stream);
    }

    public void Take(in SoundOrder order)
    {
        if (stream != null)
            mixer.Take(order);
    }

    public void Dispose()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        handle.Dispose();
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
