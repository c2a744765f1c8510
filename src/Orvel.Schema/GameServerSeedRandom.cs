namespace Orvel;

/// <summary>The generator that server and client share: from the same seed they pick the same rows.</summary>
public sealed class GameServerSeedRandom(int seed)
{
    public int seed = seed;

    /// <summary>From 0 to 32767.</summary>
    public int Rand()
    {
        seed = unchecked(seed * 1103515245 + 12345);
        return (seed >> 16) & 0x7FFF;
    }

    /// <summary>
    /// From min to max, both included, but at most 32767 above min. If min equals max, the generator does not advance.
    /// </summary>
    public int RandRange(int min, int max) => min == max ? max : (int)(min + Rand() % (Math.Abs((long)max - min) + 1));

    /// <summary>Picks at random, by weight; null if nothing in the pool has a weight.</summary>
    internal T? Pick<T>(List<T> pool, Func<T, int> weight)
        where T : class
    {
        int left = RandRange(1, pool.Sum(weight));
        foreach (var one in pool)
        {
            if (weight(one) >= left)
                return one;

            left -= weight(one);
        }
        return null;
    }
}
