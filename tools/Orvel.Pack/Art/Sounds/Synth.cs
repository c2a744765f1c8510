namespace Orvel.Packing;

/// <summary>Makes a noise from layers of tones and air. Times are in seconds, pitches in hertz.</summary>
sealed class Synth(float seconds, int seed = 1)
{
    readonly Random random = new(seed);
    readonly Track track = new(seconds);

    float Noise() => (float)random.NextDouble() * 2 - 1;

    static float Curve(float from, float to, float part) => from * MathF.Pow(to / from, part);

    /// <summary>How loud a layer is at a time: it rises during the attack, then dies away.</summary>
    static float Fade(float t, float attack, float decay) =>
        t < attack ? t / attack : MathF.Exp(-(t - attack) / decay * 3);

    /// <summary>A tone that can glide in pitch, such as the thump of a punch.</summary>
    public Synth Tone(
        float from,
        float to,
        float length,
        float gain,
        float at = 0,
        float attack = 0.002f,
        float edge = 0
    )
    {
        float phase = 0;
        Run(
            at,
            length * 2.2f,
            t =>
            {
                phase += Curve(from, to, Math.Min(1, t / length)) / Track.Rate;
                float wave = MathF.Sin(phase * MathF.Tau);
                return (wave + edge * MathF.Sign(wave) * 0.5f) * Fade(t, attack, length) * gain;
            }
        );
        return this;
    }

    /// <summary>Air: noise through a filter whose pitch glides.</summary>
    public Synth Air(
        float from,
        float to,
        float length,
        float gain,
        float at = 0,
        float attack = 0.001f,
        float width = 0.6f
    )
    {
        float low = 0,
            band = 0;
        Run(
            at,
            length * 2,
            t =>
            {
                float f =
                    2
                    * MathF.Sin(
                        MathF.PI * Math.Min(Curve(from, to, Math.Min(1, t / length)), Track.Rate / 6.5f) / Track.Rate
                    );
                float high = Noise() - low - width * band;
                band += f * high;
                low += f * band;
                return band * Fade(t, attack, length) * gain;
            }
        );
        return this;
    }

    /// <summary>
    /// Air that swells and fades, as when something passes by. Its pitch goes to the second value and back.
    /// </summary>
    public Synth Swing(float from, float to, float length, float gain, float at = 0, float width = 0.5f)
    {
        float low = 0,
            band = 0;
        Run(
            at,
            length,
            t =>
            {
                float part = t / length,
                    f = 2 * MathF.Sin(MathF.PI * Curve(from, to, MathF.Sin(part * MathF.PI)) / Track.Rate);
                float high = Noise() - low - width * band;
                band += f * high;
                low += f * band;
                return band * MathF.Pow(MathF.Sin(MathF.Pow(part, 0.7f) * MathF.PI), 2) * gain;
            }
        );
        return this;
    }

    /// <summary>The clink of fired clay: a few bare tones that no bell would be tuned to.</summary>
    public Synth Ring(float pitch, float length, float gain, float at = 0)
    {
        (float, float)[] parts = [(1, 1), (1.59f, 0.7f), (2.31f, 0.5f), (3.17f, 0.35f), (4.42f, 0.2f)];
        foreach (var (ratio, share) in parts)
        {
            float f = pitch * ratio * (1 + Noise() * 0.02f),
                phase = (float)random.NextDouble() * MathF.Tau;
            if (f > Track.Rate * 0.4f)
                continue;

            Run(
                at,
                length * 2 / MathF.Sqrt(ratio),
                t => MathF.Sin(phase + t * f * MathF.Tau) * Fade(t, 0.0005f, length / MathF.Sqrt(ratio)) * share * gain
            );
        }
        return this;
    }

    /// <summary>Many small clinks, most of them early.</summary>
    public Synth Shards(int count, float length, float gain, float at = 0)
    {
        for (int i = 0; i < count; i++)
        {
            float when = MathF.Pow((float)random.NextDouble(), 1.8f) * length;
            Ring(
                1500 + (float)random.NextDouble() * 3200,
                0.03f + (float)random.NextDouble() * 0.07f,
                gain * (0.35f + 0.65f * (float)random.NextDouble()) * (1 - when / length * 0.6f),
                at + when
            );
        }
        return this;
    }

    void Run(float at, float length, Func<float, float> value)
    {
        int first = (int)(at * Track.Rate),
            count = (int)(length * Track.Rate);
        for (int i = 0; i < count && first + i < track.Count; i++)
            track.Add(first + i, value((float)i / Track.Rate));
    }

    public byte[] Done(float peak = 0.8f, float drive = 1.2f, float room = 0)
    {
        if (room > 0)
            track.Room(room, 0.6f);
        track.Level(peak, drive);
        // No click at the end.
        for (int i = 0; i < 400 && i < track.Count; i++)
            track.Left[track.Count - 1 - i] *= i / 400f;
        return track.ToWave();
    }
}
