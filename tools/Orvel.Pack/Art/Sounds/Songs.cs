/*
 * Composes the background loops as stereo WAV bytes, from lines of note signs and the voices of
 * Song, which the static using lets the table name directly. Calling an entry's function makes a
 * Song with a tempo and a number of bars; Line only stores a voice with its text and range of
 * bars, and ToWave then plays the stored lines into one track, adds the echo and sets the
 * loudness. Lines are played in the order they were added and draw from one random sequence for
 * timing, strength and noise, so adding or moving a line slightly changes those after it.
 */
using static Orvel.Packing.Song;

namespace Orvel.Packing;

/// <summary>The loops of music. All but the kiln's keep to the five tones of the village: D E G A B.</summary>
static class Songs
{
    /// <summary>
    /// A bar is eight signs. Bar marks are dropped before counting, so a missing sign shifts all
    /// that follows. A line starts with its first sign at its own first bar and repeats until its
    /// end bar, which is not played: the hearth's flute has 8 bars and plays once, from 4 to 12.
    /// Holding with "-" lengthens only Flute and Horn; plucked voices and drums ring for a fixed
    /// time. The signs x, o and X belong to Drums alone, as other voices would take them for 1 to 3
    /// Hz. Flats work too: "Bb3" is 440 * 2^(1/12 - 1), about 233 Hz.
    /// </summary>
    public static readonly (string Name, Func<byte[]> Make)[] All =
    [
        // By the fire: strings that rise and fall, a flute that comes in late and leaves room.
        (
            "hearth",
            () =>
                new Song(84, 16)
                    .Line(
                        Harp,
                        "G3 D4 G4 B4 D5 B4 G4 D4 | E3 B3 E4 G4 B4 G4 E4 B3 | G3 D4 G4 A4 D5 A4 G4 D4 | D3 A3 D4 E4 A4 E4 D4 A3"
                    )
                    .Line(Bass, "G2 - - - . . D2 - | E2 - - - . . B2 - | G2 - - - . . D2 - | D2 - - - . . A2 -")
                    .Line(
                        Flute,
                        "B4 - - - A4 - G4 - | E4 - - - . . . . | G4 - A4 - B4 - D5 - | A4 - - - . . . . | B4 - - - D5 - E5 - | D5 - B4 - . . . . | A4 - B4 - G4 - E4 - | D4 - - - . . . .",
                        4,
                        12
                    )
                    .Line(String, ". . . . . . B5 A5 | . . . . . . G5 E5 | . . . . . . D6 B5 | . . . . . . A5 G5", 8)
                    .Line(Drums, "X . . . . . . . | . . . . o . . . | X . . . . . . . | . . . . o . x .", 4)
                    .ToWave(0.62f, 0.42f)
        ),
        // The street: everything hops, and the tune is one that a seller could whistle.
        (
            "market",
            () =>
                new Song(126, 24)
                    .Line(
                        Bass,
                        "G2 . G2 D3 . G2 B2 . | E2 . E2 B2 . E2 G2 . | G2 . G2 D3 . G2 B2 . | D2 . D2 A2 . D2 E2 A2"
                    )
                    .Line(Harp, ". B4 . D5 . B4 . D5 | . G4 . B4 . G4 . B4 | . A4 . D5 . B4 . D5 | . A4 . E5 . D5 . A4")
                    .Line(
                        String,
                        "D5 . B4 D5 E5 . D5 B4 | A4 . B4 . G4 . E4 . | D4 . G4 A4 B4 . A4 G4 | A4 - . . D5 . E5 . | G5 . E5 D5 B4 . D5 . | E5 . D5 B4 A4 . G4 . | B4 . A4 G4 E4 . G4 A4 | G4 - - . . . . .",
                        0,
                        16
                    )
                    .Line(
                        Flute,
                        "D5 - - B4 - - A4 - | G4 - A4 - B4 - . . | E5 - - D5 - - B4 - | A4 - - - . . . . | D5 - - E5 - - G5 - | E5 - D5 - B4 - . . | A4 - B4 - D5 - A4 - | G4 - - - . . . .",
                        8,
                        24
                    )
                    .Line(
                        String,
                        "G4 . . G4 . . B4 . | E4 . . E4 . . G4 . | G4 . . A4 . . B4 . | D4 . . E4 . . A4 .",
                        16
                    )
                    .Line(Drums, "X . x o . x o x | X . x o x . o . | X . x o . x o x | X . x o x x o o")
                    .Line(Drums, "x . . x . . x . | . x . . x . x .", 8)
                    .ToWave(0.6f, 0.22f)
        ),
        // The fair: a boat song that rocks on the water, and bells from the far quay.
        (
            "fair",
            () =>
                new Song(108, 16)
                    .Line(Bass, "E2 . . B2 . . E2 . | G2 . . D3 . . G2 . | A2 . . E3 . . A2 . | B2 . . D3 . . B2 .")
                    .Line(
                        Harp,
                        "E4 B4 . E5 . B4 G4 . | D4 B4 . D5 . B4 G4 . | E4 A4 . E5 . A4 E4 . | D4 B4 . D5 . A4 B4 ."
                    )
                    .Line(
                        Flute,
                        "B4 - - D5 E5 - - - | D5 - B4 - G4 - - - | A4 - - B4 A4 - G4 - | B4 - - - . . . . | "
                            + "E5 - - G5 E5 - D5 - | B4 - D5 - - - B4 - | A4 - G4 - A4 - D4 - | E4 - - - . . . ."
                    )
                    .Line(String, ". . . . . E6 . B5 | . . . . . D6 . B5 | . . . . . E6 . A5 | . . B5 . D6 . E6 .", 8)
                    .Line(Drums, "X . . o . . x . | X . . o . x . x", 4)
                    .ToWave(0.6f, 0.36f)
        ),
        // Before the Kiln King: drums that do not let go, a horn from below.
        (
            "kiln",
            () =>
                new Song(140, 16)
                    .Line(Drums, "X . o o X . o . | X . o o X o o o | X . o o X . o . | X X o . X o X o")
                    .Line(Drums, ". x . x . x . x | . x . x . x x x")
                    .Line(
                        Bass,
                        "D2 D2 . D2 D2 . F2 . | D2 D2 . D2 C2 . A1 . | D2 D2 . D2 D2 . F2 . | G2 G2 . F2 D2 . C2 ."
                    )
                    .Line(
                        Harp,
                        "D4 A4 D5 A4 F4 A4 D5 A4 | D4 A4 C5 A4 E4 A4 C5 A4 | D4 A4 D5 A4 F4 A4 D5 A4 | Bb3 F4 Bb4 F4 C4 G4 C5 G4"
                    )
                    .Line(
                        Horn,
                        "D3 - - - - - - - | F3 - - - E3 - - - | D3 - - - - - - - | G3 - - - A3 - - - | D3 - - - - - - - | A3 - - - G3 - - - | F3 - - - D3 - - - | D3 - - - - - - -"
                    )
                    .Line(
                        String,
                        "D5 . . A4 . . F5 . | E5 . . D5 . . C5 . | D5 . . A4 . . D5 . | F5 . . D5 . . C5 .",
                        8
                    )
                    .ToWave(0.68f, 0.2f)
        ),
    ];
}
