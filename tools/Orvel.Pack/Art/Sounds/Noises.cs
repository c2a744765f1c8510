/*
 * Renders short sound effects from code alone, as mono 16-bit WAV bytes. The table pairs a name
 * with a function; calling it makes a Synth with a length in seconds and a seed, mixes layers into
 * its one track, and ends with Done, which adds any echo, sets the loudness and returns the file.
 * Variants of one kind of sound go through a shared helper such as Hit or Clay and differ only in
 * the numbers passed. Entries share no state, so they can be rendered in any order, and the fixed
 * seeds make a repeated call give the same noise.
 */
namespace Orvel.Packing;

/// <summary>
/// The sounds that code makes for sound events, by the names that these ask for. Music is in <see cref="Songs"/>.
/// </summary>
static class Noises
{
    /// <summary>
    /// Nothing is rendered until Make is called. Gains count only relative to the other layers,
    /// since Done scales the loudest sample to its first argument; a gain of 3 does not clip. A
    /// length is a decay time, not an end: a Tone runs for 2.2 times its length and is cut where
    /// the Synth's seconds run out. In "ui/coin" the second tone would last until 0.06 + 0.18 * 2.2
    /// = 0.456 s, but the sound stops at 0.4 s. Air, Swing, Ring and Shards draw from one random
    /// sequence, so adding or moving one of them also changes the later ones.
    /// </summary>
    public static readonly (string Name, Func<byte[]> Make)[] All =
    [
        // Interface: wood, small bells, air. Soft enough to be heard a thousand times.
        (
            "ui/click",
            () =>
                new Synth(0.12f)
                    .Tone(820, 540, 0.03f, 0.8f)
                    .Air(3000, 1500, 0.012f, 0.3f)
                    .Tone(1640, 1300, 0.015f, 0.2f)
                    .Done(0.42f)
        ),
        (
            "ui/open",
            () => new Synth(0.4f, 2).Swing(500, 2200, 0.26f, 0.5f).Ring(700, 0.14f, 0.12f, 0.08f).Done(0.32f, 1, 0.2f)
        ),
        (
            "ui/close",
            () => new Synth(0.35f, 3).Swing(1600, 420, 0.22f, 0.5f).Tone(420, 280, 0.06f, 0.15f).Done(0.28f, 1, 0.15f)
        ),
        (
            "ui/notice",
            () =>
                new Synth(1, 4)
                    .Tone(880, 880, 0.35f, 0.5f)
                    .Tone(1760, 1760, 0.2f, 0.15f)
                    .Tone(1174.7f, 1174.7f, 0.45f, 0.5f, 0.12f)
                    .Tone(2349, 2349, 0.2f, 0.12f, 0.12f)
                    .Done(0.36f, 1, 0.35f)
        ),
        (
            "ui/chord",
            () =>
                new Synth(1.2f, 5)
                    .Tone(587.3f, 587.3f, 0.4f, 0.4f)
                    .Tone(784, 784, 0.4f, 0.4f, 0.05f)
                    .Tone(987.8f, 987.8f, 0.45f, 0.4f, 0.1f)
                    .Tone(1174.7f, 1174.7f, 0.5f, 0.4f, 0.15f)
                    .Done(0.4f, 1, 0.4f)
        ),
        ("ui/slide", () => new Synth(0.5f, 6).Swing(400, 3200, 0.4f, 0.7f).Done(0.3f, 1, 0.2f)),
        (
            "ui/open2",
            () =>
                new Synth(0.6f, 8)
                    .Swing(420, 2600, 0.4f, 0.45f)
                    .Tone(784, 1174.7f, 0.2f, 0.3f, 0.12f)
                    .Ring(900, 0.16f, 0.2f, 0.1f)
                    .Done(0.34f, 1, 0.25f)
        ),
        (
            "ui/bell2",
            () =>
                new Synth(1.4f, 9)
                    .Ring(1318.5f, 0.5f, 0.5f)
                    .Ring(1975.5f, 0.35f, 0.25f, 0.08f)
                    .Tone(659.3f, 659.3f, 0.4f, 0.15f)
                    .Done(0.36f, 1, 0.4f)
        ),
        (
            "ui/artifactrune_arm",
            () =>
                new Synth(0.45f, 10)
                    .Tone(523.3f, 1046.5f, 0.12f, 0.4f)
                    .Ring(1568, 0.18f, 0.35f, 0.08f)
                    .Done(0.32f, 1, 0.25f)
        ),
        // Short, since many coins come at once and would leave no sound source free for a blow.
        (
            "ui/coin",
            () =>
                new Synth(0.4f, 7)
                    .Tone(1568, 1568, 0.07f, 0.5f)
                    .Tone(2349, 2349, 0.18f, 0.6f, 0.06f)
                    .Ring(2600, 0.1f, 0.2f, 0.06f)
                    .Done(0.38f, 1, 0.2f)
        ),
        // A rocket goes up, bursts and crackles.
        (
            "fight/firework",
            () =>
                new Synth(1.4f, 81)
                    .Tone(900, 2200, 0.3f, 0.15f, attack: 0.1f)
                    .Tone(140, 50, 0.25f, 0.9f, at: 0.35f)
                    .Air(2400, 500, 0.3f, 0.6f, 0.35f)
                    .Shards(16, 0.6f, 0.2f, at: 0.5f)
                    .Done(0.55f, 1.2f, 0.3f)
        ),
        // Steps, dodges, and swings through the air.
        ("fight/step1", () => new Synth(0.16f, 11).Tone(120, 62, 0.04f, 0.7f).Air(900, 400, 0.025f, 0.5f).Done(0.22f)),
        ("fight/step2", () => new Synth(0.16f, 12).Tone(108, 58, 0.04f, 0.7f).Air(1100, 420, 0.025f, 0.45f).Done(0.2f)),
        (
            "fight/dodge",
            () => new Synth(0.4f, 13).Swing(380, 2600, 0.3f, 1).Tone(90, 60, 0.06f, 0.3f, 0.16f).Done(0.3f)
        ),
        ("fight/whoosh_s1", () => new Synth(0.24f, 14).Swing(700, 3400, 0.2f, 1).Done(0.24f)),
        ("fight/whoosh_s2", () => new Synth(0.24f, 15).Swing(620, 2900, 0.21f, 1).Done(0.24f)),
        (
            "fight/whoosh_l1",
            () =>
                new Synth(0.45f, 16)
                    .Swing(260, 2000, 0.38f, 1, 0, 0.4f)
                    .Swing(900, 4200, 0.26f, 0.35f, 0.06f)
                    .Done(0.3f)
        ),
        (
            "fight/whoosh_l2",
            () =>
                new Synth(0.45f, 17).Swing(230, 1700, 0.4f, 1, 0, 0.4f).Swing(800, 3600, 0.28f, 0.35f, 0.06f).Done(0.3f)
        ),
        // Hits: a crack for the moment, a slap for the contact, and a tone that falls for the weight.
        ("fight/hit_s1", () => Hit(21, 190, 58, 0.09f, 1, 0.18f)),
        ("fight/hit_s2", () => Hit(22, 170, 52, 0.1f, 0.94f, 0.2f)),
        ("fight/hit_s3", () => Hit(23, 205, 60, 0.085f, 1.06f, 0.18f)),
        ("fight/hit_s4", () => Hit(18, 180, 55, 0.095f, 0.88f, 0.22f)),
        ("fight/hit_l1", () => Heavy(24, 1)),
        ("fight/hit_l2", () => Heavy(25, 0.93f)),
        ("fight/hit_l3", () => Heavy(19, 1.07f)),
        ("fight/hit_l4", () => Heavy(20, 0.87f)),
        ("fight/clay1", () => Clay(26, 1250, 2100, 200)),
        ("fight/clay2", () => Clay(27, 1090, 2450, 185)),
        ("fight/clay3", () => Clay(37, 1390, 2280, 215)),
        ("fight/clay4", () => Clay(38, 960, 2640, 170)),
        (
            "fight/flesh1",
            () =>
                new Synth(0.25f, 28)
                    .Tone(150, 62, 0.07f, 0.9f)
                    .Tone(420, 230, 0.09f, 0.6f)
                    .Air(1300, 420, 0.045f, 0.8f)
                    .Done(0.55f, 1.5f)
        ),
        (
            "fight/flesh2",
            () =>
                new Synth(0.25f, 29)
                    .Tone(138, 58, 0.07f, 0.9f)
                    .Tone(380, 210, 0.09f, 0.6f)
                    .Air(1100, 380, 0.05f, 0.8f)
                    .Done(0.55f, 1.5f)
        ),
        ("fight/shatter1", () => Shatter(31)),
        ("fight/shatter2", () => Shatter(32)),
        (
            "fight/fall",
            () =>
                new Synth(0.5f, 33)
                    .Tone(110, 38, 0.13f, 1)
                    .Air(700, 200, 0.08f, 2.4f)
                    .Air(2600, 900, 0.18f, 0.12f, 0.03f)
                    .Done(0.6f, 1.6f)
        ),
        (
            "fight/gong",
            () =>
                new Synth(3.5f, 55)
                    .Tone(196, 192, 1.5f, 0.8f)
                    .Tone(311, 306, 1.4f, 0.5f)
                    .Tone(523, 517, 1.1f, 0.4f)
                    .Ring(947, 0.8f, 0.45f)
                    .Air(2400, 600, 0.08f, 0.4f)
                    .Done(0.7f, 1, 0.3f)
        ),
        (
            "fight/slam",
            () =>
                new Synth(1.1f, 34)
                    .Tone(130, 30, 0.3f, 1.3f)
                    .Tone(62, 34, 0.5f, 0.6f)
                    .Air(1800, 140, 0.22f, 3)
                    .Shards(9, 0.5f, 0.12f, 0.05f)
                    .Done(0.86f, 2, 0.25f)
        ),
        (
            "fight/fire",
            () =>
                new Synth(1, 35)
                    .Air(300, 1400, 0.5f, 0.9f, 0, 0.12f)
                    .Air(1200, 2800, 0.4f, 0.3f, 0.08f, 0.1f)
                    .Tone(80, 46, 0.4f, 0.5f, 0, 0.05f)
                    .Done(0.6f, 1.4f, 0.15f)
        ),
        (
            "fight/ultra",
            () =>
                new Synth(2.6f, 36)
                    .Air(140, 1900, 1.25f, 0.9f, 0, 1.1f, 0.35f)
                    .Tone(46, 92, 1.2f, 0.8f, 0, 1, 0.25f)
                    .Ring(590, 0.7f, 0.18f, 1.15f)
                    .Tone(70, 34, 0.3f, 0.9f, 1.18f)
                    .Done(0.75f, 1.7f, 0.3f)
        ),
        (
            "fight/win",
            () =>
                Fanfare(
                    [(0, 587.3f), (0.16f, 784), (0.32f, 987.8f), (0.56f, 880), (0.72f, 987.8f), (0.96f, 1174.7f)],
                    41
                )
        ),
        ("fight/lose", () => Fanfare([(0, 587.3f), (0.45f, 493.9f), (0.9f, 440), (1.4f, 293.7f)], 42)),
    ];

    /// <summary>
    /// The pitch factor moves the start of both noises and the clink, but not the falling tone,
    /// whose range the caller gives in hertz. For "fight/hit_s2", 0.94 starts the crack at 5828 Hz
    /// while the tone still falls from 170 to 52. Air caps its filter at about 6785 Hz, so a factor
    /// above 1.09 no longer brightens the start of the crack. The tone fits into the 0.34 s only
    /// while its length stays below about 0.154 s.
    /// </summary>
    static byte[] Hit(int seed, float from, float to, float length, float pitch, float clink) =>
        new Synth(0.34f, seed)
            .Air(6200 * pitch, 1800, 0.013f, 2.4f)
            .Air(1250 * pitch, 480, 0.05f, 2.4f, 0.002f)
            .Tone(from, to, length, 1.15f)
            .Ring(1800 * pitch, 0.06f, clink, 0.004f)
            .Done(0.74f, 2.1f);

    /// <summary>
    /// Here the factor also moves the tones, but only where they start: with 0.87 the main one
    /// falls from about 144 Hz, still to 40. So variants differ at the moment of impact and end on
    /// the same weight. The second, slower tone carries the tail, running 0.24 * 2.2 = 0.528 s of
    /// the 0.6 s. The pitches of the shards depend on the seed alone.
    /// </summary>
    static byte[] Heavy(int seed, float pitch) =>
        new Synth(0.6f, seed)
            .Air(5600 * pitch, 1300, 0.02f, 3)
            .Air(900 * pitch, 260, 0.1f, 3, 0.003f)
            .Tone(165 * pitch, 40, 0.17f, 1.5f)
            .Tone(82 * pitch, 36, 0.24f, 0.6f)
            .Ring(1380 * pitch, 0.1f, 0.2f, 0.006f)
            .Shards(5, 0.22f, 0.1f, 0.03f)
            .Done(0.88f, 2.4f, 0.12f);

    /// <summary>
    /// The body and the noise are derived from the arguments, so that a variant stays in
    /// proportion: for "fight/clay1" the body falls from 200 to 90 Hz, and the noise from 3500 to
    /// 1375. Ring leaves out partials above 17640 Hz, and its highest is 4.42 times the pitch, so a
    /// clink near 4000 Hz or more would lose its top.
    /// </summary>
    static byte[] Clay(int seed, float ring, float clink, float body) =>
        new Synth(0.35f, seed)
            .Ring(ring, 0.095f, 0.5f)
            .Ring(clink, 0.05f, 0.25f)
            .Tone(body, body * 0.45f, 0.05f, 0.5f)
            .Air(ring * 2.8f, ring * 1.1f, 0.02f, 0.5f)
            .Done(0.55f);

    /// <summary>
    /// Only the seed tells the variants apart: it changes the noise, the detuning of the rings, and
    /// the time, pitch and strength of the 26 shards. These crowd towards the start, as a random
    /// 0.5 gives 0.5^1.8 * 0.62, or about 0.18 s. The latest starts by 0.63 s and sounds for at
    /// most 0.2 s, which leaves room within the second.
    /// </summary>
    static byte[] Shatter(int seed) =>
        new Synth(1, seed)
            .Air(5200, 1500, 0.06f, 0.9f)
            .Tone(210, 70, 0.08f, 0.8f)
            .Ring(980, 0.12f, 0.35f)
            .Shards(26, 0.62f, 0.3f, 0.01f)
            .Done(0.76f, 1.6f, 0.15f);

    /// <summary>
    /// Plays a tune whose notes have a start in seconds and a pitch in hertz. Each note gets a
    /// weaker octave above and below and a faint ring, so 1174.7 Hz also sounds at 2349.4 and
    /// 587.35. The seed affects only the rings, since tones use no random numbers. An empty list
    /// gives silence.
    /// </summary>
    static byte[] Fanfare((float At, float Pitch)[] notes, int seed)
    {
        // Three seconds hold both tunes, though not the whole decay of their last notes: in
        // "fight/win" it would run until 0.96 + 1.3 * 2.2 = 3.82 s. The rest is dropped, and Done
        // fades the last 400 samples to avoid a click.
        var synth = new Synth(3, seed);
        foreach (var (at, pitch) in notes)
        {
            // The last entry in the list rings out, as does any other with the same start, so a
            // final chord would be held as a whole. The exact comparison works because both sides
            // are the same stored value.
            float length = at == notes[^1].At ? 1.3f : 0.4f;
            synth
                .Tone(pitch, pitch, length, 0.5f, at, 0.01f, 0.12f)
                .Tone(pitch * 2, pitch * 2, length * 0.6f, 0.16f, at, 0.01f)
                .Tone(pitch / 2, pitch / 2, length, 0.35f, at, 0.015f)
                .Ring(pitch * 2, 0.2f, 0.06f, at);
        }
        // Must come after the loop: notes overlap, and only the finished mix shows how loud the
        // loudest sample is.
        return synth.Done(0.62f, 1.2f, 0.45f);
    }
}
