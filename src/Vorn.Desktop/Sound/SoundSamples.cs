/*
 * Decodes each clip in the background to 16-bit stereo and shares the result between the voices
 * that play it. The mixer calls Of when a play command arrives, polls IsReady while it mixes, and
 * only then reads Frames. Wave and Vorbis data take separate ways that meet in ToMixerForm.
 * Conversions hold a shared lock there, which EndAudio takes alone.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

/// <summary>A decoded sound: left and right samples in turn, at the mixer's rate.</summary>
sealed unsafe class SoundSamples
{
    /// <summary>
    /// An entry does not keep its clip alive, so the samples can go with the clip unless a voice
    /// still holds them.
    /// </summary>
    static readonly ConditionalWeakTable<SoundClip, SoundSamples> known = [];

    /// <summary>
    /// Keeps the library's audio part from ending while a sound is converted: it would take that sound with it.
    /// </summary>
    static readonly ReaderWriterLockSlim converting = new();

    readonly Task<short[]> decoding;

    SoundSamples(SoundClip clip) => decoding = Task.Run(() => Decode(clip));

    public bool IsReady => decoding.IsCompleted;
    /// <summary>
    /// Blocks until decoding ends, so the mixer checks IsReady first.
    /// </summary>
    public short[] Frames => decoding.Result;

    public static SoundSamples Of(SoundClip clip) => known.GetValue(clip, static c => new SoundSamples(c));

    /// <summary>Ends the library's audio part, as soon as no sound is being converted.</summary>
    public static void EndAudio()
    {
        converting.EnterWriteLock();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        converting.ExitWriteLock();
    }

    static short[] Decode(SoundClip clip)
    {
        try
        {
            return clip.IsWave ? DecodeWave(clip.File) : DecodeVorbis(clip.File);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // The empty result makes the mixer drop the voice, so a broken clip is merely silent.
            Engine.Post(() => Report.Error($"sound {clip.Name} cannot be decoded: {e.Message}"));
            return [];
        }
    }

    static short[] DecodeWave(byte[] file)
    {
        SDL_AudioSpec form;
        byte* samples;
        uint length;
        fixed (byte* bytes = file)
        {
            // The bytes need to stay pinned only for this call, as the library writes the samples
            // to a buffer of its own.
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)bytes, (nuint)file.Length), true, &form, &samples, &length))
                throw new InvalidDataException(SDL_GetError());
        }

        try
        {
            return ToMixerForm(form, new Span<byte>(samples, (int)length));
        }
        finally
        {
            SDL_free(samples);
        }
    }

    static short[] DecodeVorbis(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file, false), true);
        // TotalSamples counts per channel: one second of stereo at 44100 needs 88200 floats.
        float[] samples = new float[reader.TotalSamples * reader.Channels];
        int count = reader.ReadSamples(samples, 0, samples.Length);
        var form = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = reader.Channels,
            freq = reader.SampleRate,
        };
        return ToMixerForm(form, MemoryMarshal.AsBytes(samples.AsSpan(0, count)));
    }

    static short[] ToMixerForm(SDL_AudioSpec form, Span<byte> samples)
    {
        var wanted = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_S16LE,
            channels = 2,
            freq = Mixer.Rate,
        };
        byte* converted;
        int length;
        bool done;
        converting.EnterReadLock();
        fixed (byte* source = samples)
            done = SDL_ConvertAudioSamples(&form, source, samples.Length, &wanted, &converted, &length);
        converting.ExitReadLock();
        if (!done)
            throw new InvalidDataException(SDL_GetError());

        // The length is in bytes: one second is 192000, which makes 96000 shorts or 48000 pairs.
        short[] frames = new Span<short>(converted, length / sizeof(short)).ToArray();
        SDL_free(converted);
        return frames;
    }
}
