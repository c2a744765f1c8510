using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A player who only goes where the arrow on the screen points meets every wave of the two chapters.</summary>
sealed class ArrowLeg : Leg
{
    /// <summary>The way to the next enemy takes fewer seconds than this.</summary>
    const int LongestWay = 20;

    /// <summary>The last frame in which there was an enemy or a story.</summary>
    int lastMet;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        foreach (int stage in (int[])[TileMarket, KilnYard, BeaconRoof, NightFair])
        {
            yield return EnterStage(stage);
            yield return FollowTo(stage);
            yield return Tap("UIResult/Back");
            yield return LobbyStands();
        }
    }

    IEnumerable<object> FollowTo(int stage)
    {
        lastMet = Clock.Frame;
        while (!HasEnded)
        {
            yield return Fight($"the end of stage {stage}, or a talk", () => HasEnded || IsAsked || !IsOnTheWay());
            if (Find("UIEncounter") != null)
                yield return new object[] { Tap("UIEncounter/Second"), Gone("UIEncounter") };
            else if (Battle.UI!.IsNPCDialogActive())
                yield return SkipStory();
            lastMet = Clock.Frame;
        }
        Check(!HasFallen, $"stage {stage} is won");
    }

    static bool IsAsked => Battle.UI!.IsNPCDialogActive() || Find("UIEncounter") != null;

    /// <summary>Always returns true, but fails the leg when the arrow has led to nobody for too long.</summary>
    bool IsOnTheWay()
    {
        KeepAlive();
        if (Nearest(Battle.Cur!, Hero) != null || Battle.Cur!.mHoldBattleLogic)
            lastMet = Clock.Frame;
        Check(Clock.Frame - lastMet < FrameIn(LongestWay) - Clock.Frame, $"the arrow leads on from {Hero.GetPos()}");
        return true;
    }

    protected override Vector2 WhereNext(Battle battle, PlayerObj hero)
    {
        if (Find("UIBattle/Arrow/Place/Turn") is not { } arrow)
            return default;

        var (sin, cos) = MathF.SinCos(-arrow.LocalEuler.Z * MathF.PI / 180);
        return new(sin, cos);
    }
}
