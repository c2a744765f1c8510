using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Makes the battles of a leg repeatable. The game seeds its random numbers with the time of day, and how many it has
/// used before a fight depends on how long loading and the server have taken. Here the numbers depend on the seed, the
/// stage and the number of frames fought.
/// </summary>
sealed class TourDice(int seed)
{
    /// <summary>Keeps the seeds of one stage's frames apart from those of the next stage.</summary>
    const int Stride = 100_003;

    int framesFought;

    public void AfterFrame()
    {
        if (Battle.Cur is not { } battle)
            return;

        int first = unchecked((seed * Stride + battle.SceneIdx) * Stride);
        if (battle.IsRunning)
        {
            // Seeded again for each frame. Otherwise a late answer of the server could change all random numbers after
            // it: the sound that it plays uses some, too.
            Rng.Seed(unchecked(first + ++framesFought));
            return;
        }

        framesFought = 0;
        battle.mRandCache.Init(first);
    }
}
