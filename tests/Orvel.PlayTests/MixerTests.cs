/*
 * Sends commands to the mixer and checks the samples that come out. Tone builds a WAV file in
 * memory, and DecodedTone also waits for its samples, so that times can be foretold. Tell hands
 * over a command, and After mixes on from where the last call ended, so readings within a test add
 * up in time. The test of a loop that is still being decoded leaves out that wait, and the last
 * test goes through SoundFeed and an SDL stream instead.
 */
using System.Buffers.Binary;
using SDL;
using Vorn.Desktop;

namespace Orvel.PlayTests;

public class MixerTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no voice is left over from another
    /// one.
    /// </summary>
    readonly Mixer mixer = new();

    /// <summary>
    /// A tone of a tenth of a second at half loudness, then silence up to the given length. It is mono and has half the
    /// mixer's rate, and begins in the middle of a wave.
    /// </summary>
    internal static SoundClip Tone(float seconds = 0.1f)
    {
        // 2400 frames at 24000 a second are the tenth of a second. A shorter clip than that would
        // have no room for them.
        const int frames = 2400;
        byte[] file = new byte[44 + (int)(seconds * 24000) * 2];
        "RIFF\0\0\0\0WAVEfmt "u8.CopyTo(file);
        void Put(int at, int v) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), v);
        Put(4, file.Length - 8);
        Put(16, 16);
        // Two fields of 16 bits are written as one number, the lower one first: 1 for plain PCM,
        // then 1 channel. The same is done below with 2 bytes a frame and 16 bits a sample.
        Put(20, 1 | 1 << 16);
        Put(24, 24000);
        Put(28, 48000);
        Put(32, 2 | 16 << 16);
        "data"u8.CopyTo(file.AsSpan(36));
        Put(40, file.Length - 44);
        // 16384 of 32768 is a loudness of 0.5. The rest of the array stays zero, which is the
        // silence.
        for (int i = 0; i < frames; i++)
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(44 + i * 2), 16384);
        return SoundClip.Read(file, "tone");
    }

    /// <summary>Mixes this many hundredths of a second, and returns the loudness at their end.</summary>
    float After(int hundredths)
    {
        // A frame has two samples, left and right, so the last two of the buffer are one moment
        // and must agree for a mono clip.
        float[] buffer = new float[hundredths * Mixer.Rate / 100 * 2];
        mixer.Mix(buffer);
        Assert.Equal(buffer[^2], buffer[^1], 3);
        return MathF.Round(buffer[^1], 2);
    }

    void Tell(int voice, SoundAction action, float value, SoundClip? clip = null) =>
        mixer.Take(new SoundCommand(voice, action, clip, value));

    static SoundClip DecodedTone()
    {
        SoundClip tone = Tone();
        SpinWait.SpinUntil(() => SoundSamples.Of(tone).IsReady, 5000);
        return tone;
    }

    [Fact]
    public void Voices_add_up_until_each_of_them_ends()
    {
        SoundClip tone = DecodedTone();
        Tell(1, SoundAction.Volume, 0.5f);
        Tell(1, SoundAction.Play, 0, tone);
        Tell(2, SoundAction.Pitch, 2);
        Tell(2, SoundAction.Volume, 0.2f);
        Tell(2, SoundAction.Play, 0, tone);
        // The readings are at 40, 70 and 120 ms. At double speed the tone lasts 50 ms, at its own
        // speed 100 ms.
        Assert.Equal(0.5f * 0.5f + 0.5f * 0.2f, After(4)); // both
        Assert.Equal(0.5f * 0.5f, After(3)); // the one of double speed is over
        Assert.Equal(0, After(5)); // and now the other
    }

    [Fact]
    public void A_looping_voice_goes_on_until_it_is_halted()
    {
        SoundClip tone = DecodedTone();
        Tell(3, SoundAction.Loop, 1);
        // The value is the place to begin at. From 0.09 s, 0.95 s more lead to 1.04 s, which is
        // 0.04 s into the tone after ten rounds.
        Tell(3, SoundAction.Play, 0.09f, tone);
        Assert.Equal(0.5f, After(95));
        Tell(3, SoundAction.Halt, 0);
        Assert.Equal(0, After(1));
    }

    [Theory]
    [InlineData(0, 0, 0.25f)]
    [InlineData(0.05f, 0, 2)] // from its middle, as after a pause
    [InlineData(0, 1, 2)] // a loop, as music is
    public void A_sound_that_begins_in_the_middle_of_a_wave_rises_without_a_click(float from, float loop, float ms)
    {
        SoundClip tone = DecodedTone();
        Tell(1, SoundAction.Volume, 0.5f);
        Tell(1, SoundAction.Loop, loop);
        Tell(1, SoundAction.Play, from, tone);
        // Ended before it was heard.
        Tell(2, SoundAction.Play, 0, tone);
        Tell(2, SoundAction.Halt, 0);
        float[] buffer = new float[Mixer.Rate / 100 * 2];
        mixer.Mix(buffer);
        Assert.Equal(0, buffer[0], 0.05f);
        // Compares each sample with the one before it on the same side, hence the distance of two;
        // a jump above 0.05 would be a click.
        for (int i = 2; i < buffer.Length; i++)
            Assert.Equal(buffer[i - 2], buffer[i], 0.05f);
        // Half the index is the frame at which the full 0.25 is reached. At 48000 frames a second,
        // 2 ms are 96 frames and 0.25 ms are 12, give or take two.
        Assert.Equal(ms * Mixer.Rate / 1000, Array.FindIndex(buffer, sample => sample > 0.249f) / 2f, 2f);
    }

    [Fact]
    public void Three_loud_blows_at_once_do_not_clip()
    {
        SoundClip tone = DecodedTone();
        for (int blow = 0; blow < 3; blow++)
            Tell(blow, SoundAction.Play, 0, tone);
        // Three times 0.5 would be 1.5, so the sum has to be held below 1 and still be loud.
        Assert.InRange(After(4), 0.9f, 0.99f);
    }

    [Fact]
    public void A_loop_that_is_still_being_decoded_keeps_its_beginning()
    {
        // A minute of sound takes a while to decode, so that mixing can begin before it is done.
        SoundClip song = Tone(seconds: 60);
        SoundClip stopped = Tone(seconds: 60);
        Tell(1, SoundAction.Loop, 1);
        Tell(1, SoundAction.Play, 0, song);
        Tell(2, SoundAction.Loop, 1);
        Tell(2, SoundAction.Play, 0, stopped);
        Tell(2, SoundAction.Halt, 0);
        float heard = 0;
        // Readiness is asked before mixing, so there is one more mix after the samples are ready.
        // Only the first 0.1 s of the minute sounds: a voice that had moved on while it waited
        // would give 0 here.
        for (bool isReady = false; heard == 0 && !isReady; )
        {
            isReady = SoundSamples.Of(song).IsReady;
            heard = After(1);
        }
        Assert.Equal(0.5f, heard);
    }

    [Fact]
    public unsafe void A_sound_that_ended_while_the_device_was_silent_is_not_played_afterwards()
    {
        SoundClip tone = DecodedTone();
        var feed = new SoundFeed();
        feed.Take(new SoundCommand(1, SoundAction.Play, tone, 0));
        // Sixty rounds of 16 ms are nearly a second, far more than the tone's 0.1 s, so voice 1
        // must be over by then.
        for (int frame = 0; frame < 60; frame++)
        {
            feed.PassUnheard();
            Thread.Sleep(16);
        }
        feed.Take(new SoundCommand(2, SoundAction.Play, tone, 0));

        var form = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = 2,
            freq = Mixer.Rate,
        };
        // Both ends have the same format, so the samples come out of the stream as they were put
        // in.
        SDL_AudioStream* device = SDL3.SDL_CreateAudioStream(&form, &form);
        float[] heard = new float[1024];
        feed.Fill(device, heard.Length * sizeof(float));
        fixed (float* samples = heard)
            SDL3.SDL_GetAudioStreamData(device, (nint)samples, heard.Length * sizeof(float));
        SDL3.SDL_DestroyAudioStream(device);
        Assert.Equal(0.5f, heard[^1], 2); // one, not both
    }
}
