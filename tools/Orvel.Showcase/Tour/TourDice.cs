using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Makes the battles of a leg repeatable. The game seeds its chance with the time of day, and draws from it for as many
/// frames as loading and the server take; here it follows from the seed, the stage and the frames fought.
/// </summary>
sealed class TourDice(int seed)
{
    /// <summary>Keeps the frames of one stage and seed clear of those of the next.</summary>
    const int Stride = 100_003;

    int framesFought;

    public void AfterFrame()
    {
        if (Battle.Cur is not { } battle)
            return;

        int first = unchecked((seed * Stride + battle.SceneIdx) * Stride);
        if (battle.IsRunning)
        {
            // Anew for each frame, so that a sound for a late answer of the server does not shift all that follows.
            Rng.Seed(unchecked(first + ++framesFought));
            return;
        }

        framesFought = 0;
        battle.mRandCache.Init(first);
    }
}
