namespace Orvel;

/// <summary>
/// A stream of random numbers that can be repeated: a table made from a seed, read round and round. Use it for whatever
/// must come out the same when a battle is repeated.
/// </summary>
public sealed class RandomCached
{
    public const int NUM_COUNT = 1024;

    readonly float[] arCache = new float[NUM_COUNT];
    int nCurIndex;
    int nSeed;

    public RandomCached() => Gen(0);

    /// <summary>The stream of the running game mode, if there is one.</summary>
    public static RandomCached? InstInMode => GameContext.mCurGameMode?.mRandCache;

    public void Init(int seed)
    {
        nSeed = seed;
        Gen(seed);
        nCurIndex = 0;
    }

    /// <summary>
    /// Fills the table, but does not go back to its start: to begin a stream, call <see cref="Init"/>. This also seeds
    /// <see cref="Rng"/>, whose next numbers follow from that seed.
    /// </summary>
    public void Gen(int seed)
    {
        Rng.Seed(seed);
        for (int i = 0; i < NUM_COUNT; i++)
            arCache[i] = Rng.Range(0, 65536) / 65536f;
    }

    public void Rewind() => nCurIndex = 0;

    /// <summary>Continues the stream from a state that <see cref="GetInternalState"/> has given.</summary>
    public void InitWithFullParams(int seed, int cursor)
    {
        if (seed != nSeed)
            Init(seed);
        nCurIndex = cursor is >= 0 and <= NUM_COUNT ? cursor : cursor & (NUM_COUNT - 1);
    }

    public void GetInternalState(out int seed, out int cursor)
    {
        seed = nSeed;
        cursor = nCurIndex;
    }

    /// <summary>The next value, from 0 up to 1. Each read moves on.</summary>
    public float value
    {
        get
        {
            if (nCurIndex >= NUM_COUNT)
                nCurIndex -= NUM_COUNT;
            return arCache[nCurIndex++];
        }
    }

    // An empty range, or a probability of 0 or 1, takes no value from the stream. Keep it so, or all later results
    // change.
    public float Range(float x, float y) => x == y ? x : x + (y - x) * value;

    /// <summary>From x up to y, y excluded.</summary>
    public int RangeI(int x, int y) =>
        y <= x ? x : (int)Math.Clamp(x + (long)MathF.Floor(value * ((long)y - x)), x, y - 1L);

    public bool Probability(float r) => r > 0 && (r >= 1 || value < r);

    public float At(int index) => (uint)index < NUM_COUNT ? arCache[index] : 0;
}
