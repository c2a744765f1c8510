using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

/// <summary>
/// Mixes what the device plays. While it plays nothing, the game has the mixer run on unheard; else all sounds of that
/// time would be heard at once afterwards.
/// </summary>
sealed class SoundFeed
{
    /// <summary>Samples that are mixed at a time, left and right counted singly.</summary>
    const int Portion = 1024;

    static readonly long portionTime = Stopwatch.Frequency * (Portion / 2) / Mixer.Rate;

    /// <summary>A device that has wanted nothing for this long plays nothing.</summary>
    static readonly long patience = Stopwatch.Frequency / 2;

    /// <summary>To be locked for mixing: the mixer cannot mix on two threads at once.</summary>
    readonly Mixer mixer = new();

    /// <summary>The time up to which sound has been mixed, on the <see cref="Stopwatch"/>.</summary>
    long mixed = Stopwatch.GetTimestamp();
    long wanted = Stopwatch.GetTimestamp();

    /// <summary>When the device last wanted something, on the <see cref="Stopwatch"/>.</summary>
    public long Wanted => Volatile.Read(ref wanted);

    public void Take(in SoundCommand command) => mixer.Take(command);

    /// <summary>To be called every frame. Has the mixer run on while the device plays nothing.</summary>
    public void PassUnheard()
    {
        long now = Stopwatch.GetTimestamp();
        if (now - Wanted < patience)
            return;

        Span<float> samples = stackalloc float[Portion];
        lock (mixer)
        {
            mixed = Math.Max(mixed, now - 2 * patience); // the computer may have slept
            for (; mixed + portionTime <= now; mixed += portionTime)
                mixer.Mix(samples);
        }
    }

    public unsafe void Fill(SDL_AudioStream* stream, int wantedBytes)
    {
        float* samples = stackalloc float[Portion];
        lock (mixer)
        {
            for (int bytes = 0; bytes < wantedBytes; bytes += Portion * sizeof(float))
            {
                mixer.Mix(new Span<float>(samples, Portion));
                SDL_PutAudioStreamData(stream, (nint)samples, Portion * sizeof(float));
            }
            mixed = Stopwatch.GetTimestamp();
            Volatile.Write(ref wanted, mixed);
        }
    }
}
