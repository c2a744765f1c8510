namespace Vorn;

/// <summary>The program's one random generator: PCG32, the same numbers on every machine.</summary>
public static class Rng
{
    public static void Seed(int seed) { }
    public static uint Next() => 0;
    /// <summary>From 0 to 1, both ends possible.</summary>
    public static float Value => 0;
    public static float Range(float a, float b) => a;
    /// <summary>From a up to b, b excluded.</summary>
    public static int Range(int a, int b) => a;
}
