namespace Orvel.StandIn;

/// <summary>The generator that clients know too: from the same seed they pick the same rows.</summary>
sealed class SeededDice(int seed)
{
    /// <summary>One of the pool by its weight; none when nothing weighs anything.</summary>
    public T? Pick<T>(List<T> pool, Func<T, int> weight)
        where T : class
    {
        int total = pool.Sum(weight);
        int left = total > 1 ? 1 + Next() % total : 1;
        foreach (var one in pool)
        {
            left -= weight(one);
            if (left <= 0)
                return one;
        }
        return null;
    }

    int Next()
    {
        seed = unchecked(seed * 1103515245 + 12345);
        return (seed >> 16) & 0x7FFF;
    }
}
