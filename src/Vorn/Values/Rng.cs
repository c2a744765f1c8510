namespace Vorn;

/// <summary>
/// The random number generator that the program shares: PCG32. The same seed gives the same numbers on every machine.
/// </summary>
public static class Rng
{
    const ulong Multiplier = 6364136223846793005;
    const ulong Increment = 1442695040888963407;
    const int LargestOf24Bits = (1 << 24) - 1;
    static ulong state;

    // Without a call of Seed, the numbers differ from run to run.
    static Rng() => Seed(Environment.TickCount);

    public static void Seed(int seed)
    {
        state = 0;
        Next();
        state += (uint)seed;
        Next();
    }

    public static uint Next()
    {
        ulong old = state;
        state = old * Multiplier + Increment;
        return BitOperations.RotateRight((uint)(((old >> 18) ^ old) >> 27), (int)(old >> 59));
    }

    /// <summary>From 0 to 1, both ends possible.</summary>
    public static float Value => (Next() >> 8) / (float)LargestOf24Bits;

    public static float Range(float a, float b) => a + (b - a) * Value;

    /// <summary>
    /// A random point of the cube from -1 to 1. x takes the first random number, y the second, z the third.
    /// </summary>
    public static Vector3 InCube() => new(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));

    /// <summary>From a up to b, b excluded. An empty range gives a, and takes no random number.</summary>
    public static int Range(int a, int b) => b <= a ? a : (int)(a + (long)((ulong)Next() * (ulong)((long)b - a) >> 32));
}
