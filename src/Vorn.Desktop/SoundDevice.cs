using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vorn.Desktop;

/// <summary>The loudspeaker. Without one the game goes on silently: the engine's clocks do not listen to it.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    static Mixer? mixer; // the sound thread's way to it

    readonly AudioStream stream;

    public SoundDevice()
    {
        if (MayExist())
            Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Report.Warning("There is no sound device: the game is silent.");
            return;
        }
        mixer = new Mixer();
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Without a card and without a sound server, Linux's sound library fills the terminal with its troubles.</summary>
    static bool MayExist() =>
        !OperatingSystem.IsLinux()
        || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse/native"));

    public void Take(in SoundOrder order) => mixer?.Take(order);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* into, uint frames)
    {
        var samples = new Span<float>(into, (int)frames * 2);
        if (mixer is { } m)
            m.Mix(samples);
        else
            samples.Clear();
    }

    public void Dispose()
    {
        if (mixer == null)
            return;

        Raylib.UnloadAudioStream(stream);
        mixer = null;
        Raylib.CloseAudioDevice();
    }
}
