using System.Collections.Concurrent;

namespace Vorn.Desktop;

/// <summary>Mixes all playing voices. The game's commands wait until the next samples are mixed.</summary>
sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>
    /// Volume changes by at most this much per sample, to avoid clicks. Only a sound that does not loop may rise
    /// faster, at its beginning.
    /// </summary>
    const float Slide = 1f / (0.004f * Rate);

    /// <summary>
    /// How much volume rises per sample when a sound begins that does not loop. A jump would click if the sound begins
    /// in the middle of a wave, and a slower rise would take the crack from a blow.
    /// </summary>
    const float Attack = 8 * Slide;

    /// <summary>The size of the loudest 16-bit sample.</summary>
    const float FullScale = 32768;

    /// <summary>Samples up to this size pass unchanged; louder ones are bent into the <see cref="Headroom"/>.</summary>
    const float Knee = 0.5f;
    const float Headroom = 0.5f;

    sealed class Voice
    {
        public int Id;
        public SoundSamples? Samples;

        /// <summary>The position in the sound, in pairs of a left and a right sample.</summary>
        public double At;
        public float Volume = 1;
        public float Pitch = 1;

        /// <summary>The loudness just now, on its way to <see cref="Volume"/>.</summary>
        public float Heard;
        public bool Loops;
        public bool Ending;
    }

    readonly ConcurrentQueue<SoundCommand> commands = new();
    readonly List<Voice> voices = [];

    public void Take(in SoundCommand command)
    {
        // Decoding begins now, in the background.
        if (command.Action == SoundAction.Play && command.Clip != null)
            SoundSamples.Of(command.Clip);
        commands.Enqueue(command);
    }

    /// <summary>Fills the buffer with left and right samples in turn.</summary>
    public void Mix(Span<float> into)
    {
        into.Clear();
        while (commands.TryDequeue(out SoundCommand command))
            Follow(command);
        for (int i = voices.Count - 1; i >= 0; i--)
            if (!Add(voices[i], into))
                voices.RemoveAt(i);
        foreach (ref float sample in into)
            sample = Soften(sample);
    }

    void Follow(in SoundCommand command)
    {
        Voice? voice = null;
        for (int i = 0; i < voices.Count; i++)
            if (voices[i].Id == command.Voice)
                voice = voices[i];
        if (voice == null)
        {
            if (command.Action == SoundAction.Halt)
                return;

            voice = new Voice { Id = command.Voice };
            voices.Add(voice);
        }
        switch (command.Action)
        {
            case SoundAction.Play:
                voice.Samples = command.Clip == null ? null : SoundSamples.Of(command.Clip);
                voice.At = command.Value * Rate;
                break;
            case SoundAction.Halt:
                voice.Ending = true;
                break;
            case SoundAction.Seek:
                voice.At = command.Value * Rate;
                break;
            case SoundAction.Volume:
                voice.Volume = Math.Max(0, command.Value);
                break;
            case SoundAction.Pitch:
                voice.Pitch = command.Value;
                break;
            case SoundAction.Loop:
                voice.Loops = command.Value != 0;
                break;
        }
    }

    /// <summary>Adds what the voice plays to the buffer. Returns false when the voice has ended.</summary>
    static bool Add(Voice voice, Span<float> into)
    {
        if (voice.Samples == null)
            return !voice.Ending;

        if (!voice.Samples.IsReady)
        {
            // A loop, such as music, waits until it is decoded. Other sounds run on unheard until then, to stay in step
            // with the game.
            if (!voice.Loops)
                voice.At += into.Length / 2 * voice.Pitch;
            return !voice.Ending;
        }
        short[] samples = voice.Samples.Frames;
        int count = samples.Length / 2;
        if (count == 0)
            return false;

        bool begins = voice.At == 0 && !voice.Loops && !voice.Ending;
        float slide = begins ? Attack : Slide;
        for (int i = 0; i < into.Length; i += 2)
        {
            if (voice.At < 0 || voice.At >= count)
            {
                if (!voice.Loops)
                    return false;

                voice.At -= Math.Floor(voice.At / count) * count;
            }
            float goal = voice.Ending ? 0 : voice.Volume;
            voice.Heard = Num.Toward(voice.Heard, goal, slide);
            if (voice.Ending && voice.Heard == 0)
                return false;

            int now = (int)voice.At;
            int afterLast = voice.Loops ? 0 : now;
            int next = now + 1 < count ? now + 1 : afterLast;
            float part = (float)(voice.At - now);
            float scale = voice.Heard / FullScale;
            into[i] += (samples[now * 2] + (samples[next * 2] - samples[now * 2]) * part) * scale;
            into[i + 1] += (samples[now * 2 + 1] + (samples[next * 2 + 1] - samples[now * 2 + 1]) * part) * scale;
            voice.At += voice.Pitch;
        }
        return true;
    }

    /// <summary>Many hits at once get dense instead of harsh: what is loud is bent towards the limit.</summary>
    static float Soften(float v)
    {
        float size = MathF.Abs(v);
        return size <= Knee ? v : MathF.CopySign(Knee + Headroom * MathF.Tanh((size - Knee) / Headroom), v);
    }
}
