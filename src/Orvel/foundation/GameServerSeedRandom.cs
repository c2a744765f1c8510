namespace Orvel;

/// <summary>The server's own generator: with its seed the client makes the same picks.</summary>
public sealed class GameServerSeedRandom(int seed)
{
    public int seed = seed;

    /// <summary>From 0 to 32767.</summary>
    public int Rand()
    {
        seed = unchecked(seed * 1103515245 + 12345);
        return (seed >> 16) & 0x7FFF;
    }

    /// <summary>From min to max, both included; nothing is drawn when they are equal.</summary>
    public int RandRange(int min, int max) => min == max ? max : (int)(min + Rand() % (Math.Abs((long)max - min) + 1));
}
