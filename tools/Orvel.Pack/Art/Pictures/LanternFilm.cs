using System.Runtime.InteropServices;
using static Orvel.Packing.FairPictures;

namespace Orvel.Packing;

/// <summary>
/// The film of the night fair: lanterns rise over the river, a jar rises behind the town and drinks them in.
/// </summary>
static class LanternFilm
{
    const int Rate = 15;
    const int Quality = 85;
    const int Lanterns = 34;
    const int WaveHeader = 44;

    // The story, in seconds.
    const float JarRises = 2;
    const float JarDrinks = 3.3f;
    const float EyesOpen = 5;
    const float Length = 6.4f;

    /// <param name="draft">Only the first picture, for checks.</param>
    public static byte[] Make(bool draft)
    {
        byte[] sound = Sound();
        var film = new AviWriter(Wide, High, Rate, Track.Rate);
        const int SamplesPerPicture = Track.Rate / Rate;
        var samples = MemoryMarshal.Cast<byte, short>(sound.AsSpan(WaveHeader));
        for (int i = 0; i < (draft ? 1 : Length * Rate); i++)
        {
            float time = (float)i / Rate;
            Cel cel = At(time).Dim(Ease(0, 0.5f, time) * Ease(Length, Length - 0.4f, time));
            film.Add(cel.ToTexture().ToJpeg(Quality), samples.Slice(i * SamplesPerPicture, SamplesPerPicture));
        }
        return film.ToBytes();
    }

    public static Cel At(float time)
    {
        var cel = new Cel(Sky.Value);
        var jar = new Vector2(640, float.Lerp(560, 300, Ease(JarRises, JarDrinks + 0.4f, time)));
        if (time > JarRises)
        {
            cel.Lay(Jar.Value, jar.X, jar.Y);
            cel.Lay(Eyes.Value, jar.X, jar.Y - 100, alpha: Ease(EyesOpen, EyesOpen + 0.2f, time));
        }
        cel.WithTown();

        // The far lanterns are drawn first. The jar's mouth pulls each one in at a moment of its own.
        var random = new Random(6);
        var mouth = jar - new Vector2(0, 178);
        for (int i = 0; i < Lanterns; i++)
        {
            float size = 0.1f + 0.42f * MathF.Pow((float)i / Lanterns, 3);
            var start = new Vector2(random.Next(Wide), 130 + random.Next(330));
            var drifted = start + new Vector2(MathF.Sin(time + i) * 26, -time * 110) * size;
            float begins = JarDrinks + random.NextSingle() * 0.8f;
            float drawn = Ease(begins, begins + 1, time);
            var at = Vector2.Lerp(drifted, mouth, drawn) - new Vector2(0, MathF.Sin(drawn * MathF.PI) * 70);
            cel.Lay(Lantern.Value, at.X, at.Y, float.Lerp(size, 0.1f, drawn), Ease(1, 0.85f, drawn));
        }
        return cel;
    }

    /// <summary>Changes smoothly from 0 at one time to 1 at the other.</summary>
    static float Ease(float from, float to, float time)
    {
        float share = Math.Clamp((time - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>Bells, a rumble, the long breath, and a drum.</summary>
    static byte[] Sound()
    {
        var synth = new Synth(Length + 0.1f, seed: 80);
        float[] bells = [784, 987.8f, 1174.7f, 987.8f, 1318.5f];
        for (int i = 0; i < bells.Length; i++)
            synth.Tone(bells[i], bells[i], 0.7f, 0.25f, at: 0.3f + i * 0.36f);
        return synth
            .Tone(44, 66, 1.6f, 0.7f, at: JarRises, attack: 0.7f)
            .Swing(300, 2600, EyesOpen - JarDrinks, 0.5f, at: JarDrinks)
            .Tone(120, 46, 0.7f, 1, at: EyesOpen)
            .Ring(330, 0.9f, 0.3f, at: EyesOpen)
            .Done(0.6f, 1.1f, 0.35f);
    }
}
