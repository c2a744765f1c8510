using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vorn.Desktop;

/// <summary>The loudspeaker. Without one the game goes on silently: the engine's clocks do not listen to it.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    static Mixer? mixer;        // the sound thread's way to it

    readonly AudioStream stream;

    public SoundDevice()
    {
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

    public void Take(in SoundOrder order) => mixer?.Take(order);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* into, uint frames)
    {
        var samples = new Span<float>(into, (int)frames * 2);
        if (mixer is { } m) m.Mix(samples);
        else samples.Clear();
    }

    public void Dispose()
    {
        if (mixer == null) return;
        Raylib.UnloadAudioStream(stream);
        mixer = null;
        Raylib.CloseAudioDevice();
    }
}
