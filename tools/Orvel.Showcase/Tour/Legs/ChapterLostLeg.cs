using Vorn;

namespace Orvel.Showcase;

/// <summary>Who only walks up to his enemies and holds the attack key wins the first stage, but not the chapter.</summary>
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
    }

    protected override Key Choose(PlayerObj enemy, bool isInReach) => isInReach ? Key.J : Key.None;
}
