using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A player who only walks up to his enemies and holds the attack key wins the first stage, but not the chapter. Night
/// Fair costs him more than half of his life, or all of it, although it lends him a stronger hero.
/// </summary>
sealed class ChapterLostLeg : ChapterLeg
{
    public override IEnumerable<object> Play()
    {
        yield return PlayChapter();
        Check(HasFallen, "the attack key alone does not beat the king");
        Check(Battle.Cur!.SceneIdx != TileMarket, "it is enough for the first stage");
        yield return Shown("UIResult/Lose");
        yield return Pause(1);
        yield return Picture("lost");
        Check(Battle.Cur.GetBoss() != null, "he has lost to the king");
        Check(TextOf("UIResult/Hint").Contains("H、U"), "whose shell no upgrade breaks, so he is told of his skills");
        yield return Tap("UIResult/Back");
        yield return LobbyStands();

        yield return HavePassed(KilnYard, BeaconRoof);
        yield return EnterStage(NightFair);
        yield return PlayStage();
        Check(HasFallen || Hero.GetHPR() < 0.5f, "Night Fair is harder than the stages that he has won");
    }

    protected override Key Choose(PlayerObj enemy, bool isInReach) => isInReach ? Key.J : Key.None;
}
