/*
 * Enters Night Fair with the hero of AxesRow, moves the battle's clock close to its limit and
 * checks that running out of time loses the stage with the hero still standing.
 */
namespace Orvel.Showcase;

/// <summary>Night Fair is lost when its time runs out.</summary>
sealed class TooLateLeg : MovesLeg
{
    const int AxesRow = 2;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return ChooseHero(AxesRow);
        yield return EnterStage(NightFair);
        yield return SkipStory();
        yield return Until("the time runs", () => Nearest(Battle.Cur!, Hero) != null);

        Check(Hero.mOwner.RoleCls == Kite, "who brings Axe himself is lent Kite");

        // Skips 175 on the clock, so that the tour waits for the rest only.
        Battle.Cur!.mFightTimeEllaps += 175;
        yield return Shown("UIBattleTimeOut");
        yield return Pause(0.5f);
        yield return Picture("time-is-up");
        Check(HasEnded && !Hero.IsHPZero, "the battle has ended though the hero stands");
        yield return Shown("UIResult");
        Check(!SceneUtils.CheckScenePassed(NightFair), "the stage is not passed");
    }
}
