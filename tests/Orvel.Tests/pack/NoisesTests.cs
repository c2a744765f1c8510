/*
 * Makes sounds from code, filters out their low notes and compares how loud their loudest moments
 * are.
 */
using System.Buffers.Binary;
using Orvel.Packing;

namespace Orvel.Tests;

public class NoisesTests
{
    const int Head = 44;
    const int Window = Track.Rate / 20;

    /// <summary>
    /// How loud the loudest 50 ms of a mono sound are on small speakers, which play little below 400 hertz.
    /// </summary>
    static float Loudness(string name)
    {
        byte[] file = Noises.All.Single(noise => noise.Name == name).Make();
        // This is the factor of a simple high-pass filter at 400 hertz. While the samples stay the
        // same, their difference is 0 and the output shrinks by this factor each time, so slow
        // waves nearly vanish and fast ones pass.
        float keep = MathF.Exp(-MathF.Tau * 400 / Track.Rate);
        float before = 0;
        float high = 0;
        float[] power = new float[(file.Length - Head) / 2];
        for (int i = 0; i < power.Length; i++)
        {
            float sample = BinaryPrimitives.ReadInt16LittleEndian(file.AsSpan(Head + i * 2)) / 32768f;
            high = keep * (high + sample - before);
            before = sample;
            power[i] = high * high;
        }
        return power.Chunk(Window).Max(part => part.Sum());
    }

    [Fact]
    public void A_dodge_is_softer_than_a_heavy_hit_even_on_small_speakers() =>
        Assert.All(
            ["fight/hit_l1", "fight/hit_l2", "fight/hit_l3", "fight/hit_l4"],
            hit => Assert.InRange(Loudness("fight/dodge"), 0, Loudness(hit) * 0.7f)
        );
}
