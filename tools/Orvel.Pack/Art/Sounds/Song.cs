namespace Orvel.Packing;

/// <summary>
/// Music from lines of notes. A line has one entry for each half beat: "A4" begins that note, "-" holds it, "." is
/// silence. A "|" only shows the reader where a bar ends. A line that is too short starts over.
/// </summary>
sealed class Song(float beatsPerMinute, int bars)
{
    /// <summary>Seconds in which a blown note dies away after its written length.</summary>
    const float Release = 0.12f;

    readonly float half = 30 / beatsPerMinute;
    readonly List<(string Line, Action<Song, Note> Voice, int From, int To)> lines = [];
    readonly Random random = new(5);
    Track track = null!;

    public float Seconds => bars * 8 * half;

    /// <param name="fromBar">The first bar in which the line plays.</param>
    /// <param name="toBar">The first bar in which it no longer plays.</param>
    public Song Line(Action<Song, Note> voice, string line, int fromBar = 0, int toBar = int.MaxValue)
    {
        lines.Add((line, voice, fromBar, Math.Min(toBar, bars)));
        return this;
    }

    /// <summary>
    /// A loop without a seam: what sounds beyond the end goes on at the beginning, and so does its echo.
    /// </summary>
    public byte[] ToWave(float peak, float room)
    {
        track = new Track(Seconds, true);
        foreach (var (line, voice, from, to) in lines)
            Play(line, voice, from * 8 * half, to - from);
        return track.Twice().Room(room, 0.8f).Last(Seconds).Level(peak, 1.1f).ToWave();
    }

    void Play(string line, Action<Song, Note> voice, float start, int bars)
    {
        string[] signs = line.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < bars * 8; i++)
        {
            string sign = signs[i % signs.Length];
            if (sign is "-" or ".")
                continue;

            // People do not play like clocks.
            float when = start + i * half + ((float)random.NextDouble() - 0.5f) * 0.012f,
                strength =
                    (
                        i % 8 == 0 ? 1
                        : i % 4 == 0 ? 0.9f
                        : i % 2 == 0 ? 0.8f
                        : 0.7f
                    ) * (0.92f + 0.16f * (float)random.NextDouble());
            int length = 1;
            while (i + length < bars * 8 && signs[(i + length) % signs.Length] == "-")
                length++;
            voice(this, new(when, length * half, Pitch(sign), strength));
        }
    }

    static float Pitch(string note)
    {
        if (note is "x" or "o" or "X")
            return note == "x" ? 1
                : note == "o" ? 2
                : 3;

        int step =
            "C D EF G A B".IndexOf(note[0])
            + (
                note[1] == '#' ? 1
                : note[1] == 'b' ? -1
                : 0
            );
        return 440 * MathF.Pow(2, (step - 9) / 12f + (note[^1] - '4'));
    }

    void Each(float at, float seconds, Func<int, float, float> value, float pan)
    {
        // The first note may come a little before the beginning.
        int first = (int)(at * Track.Rate) + track.Count,
            count = (int)(seconds * Track.Rate);
        for (int i = 0; i < count; i++)
            track.Add((first + i) % track.Count, value(i, (float)i / Track.Rate), pan);
    }

    /// <summary>A plucked string: a short noise goes round in a loop as long as its wave, and loses its edge.</summary>
    static void Pluck(Song song, Note note, float gain, float bright, float ring, float pan)
    {
        // Softening the wave, below, delays it by half a sample. The period is seldom a whole number of samples, so the
        // rest is interpolated.
        float period = Track.Rate / note.Pitch - 0.5f;
        float[] line = new float[Math.Max(2, (int)period)];
        float dull = 0;
        for (int i = 0; i < line.Length; i++)
        {
            dull += (((float)song.random.NextDouble() * 2 - 1) - dull) * bright;
            line[i] = dull;
        }
        // The feedback loop hardly damps a DC offset. Such an offset is inaudible, but would push the whole waveform
        // off centre.
        float mean = line.Average();
        for (int i = 0; i < line.Length; i++)
            line[i] -= mean;
        float before = 0,
            last = 0,
            rest = period - line.Length;
        song.Each(
            note.At,
            ring,
            (i, t) =>
            {
                ref float now = ref line[i % line.Length];
                float v = now + (last - now) * rest;
                last = now;
                now = (v + before) * 0.5f * 0.9985f;
                before = v;
                return v * note.Gain * gain * MathF.Min(1, (ring - t) * 8);
            },
            pan
        );
    }

    public static void String(Song song, Note note) => Pluck(song, note, 1.1f, 0.45f, 2.6f, 0.25f);

    public static void Harp(Song song, Note note) => Pluck(song, note, 0.8f, 0.25f, 2.2f, -0.35f);

    public static void Bass(Song song, Note note)
    {
        Pluck(song, note, 0.55f, 0.12f, 1.4f, 0);
        song.Each(
            note.At,
            0.9f,
            (_, t) => MathF.Sin(t * note.Pitch * MathF.Tau) * MathF.Exp(-t * 4) * note.Gain * 0.32f,
            0
        );
    }

    /// <summary>How loud a blown note is: it lasts for its written length, then dies away.</summary>
    static float Breath(Note note, float t, float attack) =>
        MathF.Min(1, t / attack) * MathF.Min(1, (note.Length + Release - t) / Release);

    public static void Flute(Song song, Note note)
    {
        float air = 0,
            phase = 0;
        song.Each(
            note.At,
            note.Length + Release,
            (_, t) =>
            {
                float swell = Breath(note, t, 0.09f),
                    shake = 1 + 0.006f * MathF.Sin(t * 34) * MathF.Min(1, t * 2.5f);
                phase += note.Pitch * shake / Track.Rate;
                air += (((float)song.random.NextDouble() * 2 - 1) - air) * 0.25f;
                float p = phase * MathF.Tau;
                return (MathF.Sin(p) + 0.28f * MathF.Sin(p * 2) + 0.1f * MathF.Sin(p * 3) + air * 0.16f)
                    * swell
                    * note.Gain
                    * 0.2f;
            },
            0.1f
        );
    }

    public static void Horn(Song song, Note note)
    {
        float phase = 0;
        song.Each(
            note.At,
            note.Length + Release,
            (_, t) =>
            {
                phase += note.Pitch / Track.Rate;
                float p = phase * MathF.Tau,
                    open = Breath(note, t, 0.17f),
                    v = 0;
                for (int n = 1; n < 8; n++)
                    v += MathF.Sin(p * n) / n * MathF.Pow(open, n * 0.5f);
                return v * open * note.Gain * 0.17f;
            },
            -0.1f
        );
    }

    /// <summary>"x" is a wood block, "o" a drum, "X" a great drum.</summary>
    public static void Drums(Song song, Note note)
    {
        float kind = note.Pitch;
        if (kind == 1)
        {
            song.Each(
                note.At,
                0.1f,
                (_, t) =>
                    (MathF.Sin(t * 1050 * MathF.Tau) + 0.5f * MathF.Sin(t * 1730 * MathF.Tau))
                    * MathF.Exp(-t * 60)
                    * note.Gain
                    * 0.16f,
                0.45f
            );
            return;
        }
        float low = kind == 2 ? 92 : 58,
            length = kind == 2 ? 0.35f : 0.8f,
            phase = 0,
            skin = 0;
        song.Each(
            note.At,
            length,
            (_, t) =>
            {
                phase += (low + low * 1.2f * MathF.Exp(-t * 34)) / Track.Rate;
                skin += (((float)song.random.NextDouble() * 2 - 1) - skin) * 0.3f;
                return (
                        MathF.Sin(phase * MathF.Tau) * MathF.Exp(-t * (kind == 2 ? 11 : 5.5f))
                        + skin * MathF.Exp(-t * 55) * 0.7f
                    )
                    * note.Gain
                    * (kind == 2 ? 0.34f : 0.6f);
            },
            kind == 2 ? -0.2f : 0
        );
    }
}
