namespace Orvel.Showcase;

/// <summary>A hero who is left alone falls, and his stage is not passed.</summary>
sealed class DefeatLeg : Leg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterStage(TileMarket);
        yield return SkipStory();
        yield return new Step("the hero falls", () => HasFallen, 600, Quick: true);
        yield return Shown("UIResult/Back");
        yield return Pause(1);
        yield return Picture("defeat");
        yield return Tap("UIResult/Back");
        yield return LobbyStands();
        Check(!SceneUtils.CheckScenePassed(TileMarket), "a lost stage is not passed");
    }
}
