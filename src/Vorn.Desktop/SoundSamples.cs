/*
 * Decodes clips on pool threads and keeps each result for as long as its clip lives, since the
 * table holds the clip weakly. Of starts the decoding and returns at once; the caller can poll
 * IsReady before reading Frames.
 */
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Vorn.Desktop;

/// <summary>A decoded sound: left and right samples in turn, at the mixer's rate.</summary>
sealed unsafe class SoundSamples
{
    static readonly ConditionalWeakTable<SoundClip, SoundSamples> known = [];

    readonly Task<short[]> decoding;

    SoundSamples(SoundClip clip) => decoding = Task.Run(() => Decode(clip));

    public static SoundSamples Of(SoundClip clip) => known.GetValue(clip, static c => new SoundSamples(c));

    public bool IsReady => decoding.IsCompleted;
    /// <summary>
    /// Blocks until the decoding ends. A clip that could not be decoded gives an empty array.
    /// </summary>
    public short[] Frames => decoding.Result;

    static short[] Decode(SoundClip clip)
    {
        Wave wave;
        fixed (byte* file = clip.File)
        fixed (byte* kind = clip.IsWave ? ".wav\0"u8 : ".ogg\0"u8)
            wave = Raylib.LoadWaveFromMemory((sbyte*)kind, file, clip.File.Length);
        if (wave.Data == null || wave.SampleCount == 0)
        {
            Engine.Post(() => Report.Error($"sound {clip.Name} cannot be decoded"));
            return [];
        }
        Raylib.WaveFormat(&wave, Mixer.Rate, 16, 2);
        // The count is read after WaveFormat, which may change it, and the copy is made before
        // UnloadWave frees the native memory.
        short[] frames = new Span<short>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return frames;
    }
}
