namespace Orvel.Showcase;

/// <summary>Heroes who only stand in Kiln Heart soon fall, and the stage is not passed.</summary>
sealed class DefeatLeg : Leg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard);
        yield return EnterStage(KilnHeart);
        yield return new Step("both heroes fall", () => HasFallen, 90, Quick: true);
        yield return Shown("UIResult/Back");
        yield return Pause(1);
        yield return Picture("defeat");
        yield return Back();
        yield return LobbyStands();
        Check(!SceneUtils.CheckScenePassed(KilnHeart), "a lost stage is not passed");
    }
}
