using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The base of the legs that test how hard chapter 1 is: a new player goes through it on the keyboard, without help
/// from the leg, and takes the gains that are advised.
/// </summary>
abstract class ChapterLeg : Leg
{
    /// <summary>Each of the four direction keys is held when the way leans at least this much to its side.</summary>
    const float Lean = 0.38f;

    /// <summary>The frames played in the current stage.</summary>
    protected int Beat { get; private set; }

    /// <summary>The key that the player holds in this frame, besides those that steer.</summary>
    protected abstract Key Choose(PlayerObj enemy, bool isInReach);

    /// <summary>Plays until the player's first defeat, or until the king is beaten.</summary>
    protected IEnumerable<object> PlayChapter()
    {
        yield return LogIn();
        yield return EnterStage(TileMarket);
        yield return PlayStage();
        foreach (int stage in (int[])[KilnYard, BeaconRoof])
        {
            if (HasFallen)
                yield break;

            yield return Tap("UIResult/Next");
            yield return Running(stage);
            yield return PlayStage();
        }
    }

    /// <summary>Plays the stage to its end, whichever that is.</summary>
    protected IEnumerable<object> PlayStage()
    {
        Beat = 0;
        while (!HasEnded)
        {
            yield return new Step("the stage ends, or somebody speaks", PlayFrame, 400, Quick: true);
            if (Find("UIEncounter") != null)
                yield return ChooseEncounter();
            else if (!HasEnded)
                yield return SkipStory();
        }
    }

    IEnumerable<object> ChooseEncounter() => [Tap("UIEncounter/Second"), Gone("UIEncounter")];

    bool PlayFrame()
    {
        Hand.ReleaseAll();
        if (HasEnded || Battle.UI!.IsNPCDialogActive() || Find("UIEncounter") != null)
            return true;

        Beat++;
        if (Nearest(Battle.Cur!, Hero) is not { } enemy)
        {
            Walk(WayOn(Battle.Cur!, Hero));
            return false;
        }

        bool isInReach = IsInReach(Hero, enemy);
        if (!isInReach || !Faces(Hero, enemy))
            Walk(WayToEnemy(Hero, enemy));
        if (Choose(enemy, isInReach) is not Key.None and var key)
            Hand.Hold(key);
        return false;
    }

    void Walk(Vector2 way)
    {
        if (MathF.Abs(way.X) > Lean)
            Hand.Hold(way.X > 0 ? Key.D : Key.A);
        if (MathF.Abs(way.Y) > Lean)
            Hand.Hold(way.Y > 0 ? Key.W : Key.S);
    }
}
