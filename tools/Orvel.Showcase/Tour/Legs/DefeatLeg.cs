namespace Orvel.Showcase;

/// <summary>A hero who is left alone falls, and his stage is not passed. The back key leads through and out.</summary>
sealed class DefeatLeg : Leg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterStage(TileMarket);
        yield return Shown("UINPCDialog/Skip");
        yield return Back();
        yield return Until("the story is over", () => !Battle.UI!.IsNPCDialogActive());
        yield return new Step("the hero falls", () => HasFallen, 600, Quick: true);
        yield return Shown("UIResult/Back");
        yield return Pause(1);
        yield return Picture("defeat");
        yield return Back();
        yield return LobbyStands();
        Check(!SceneUtils.CheckScenePassed(TileMarket), "a lost stage is not passed");
    }
}
