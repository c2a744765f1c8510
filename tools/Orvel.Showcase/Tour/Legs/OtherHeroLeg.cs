namespace Orvel.Showcase;

/// <summary>After the first stage, the player replaces his first hero by the one who has joined.</summary>
sealed class OtherHeroLeg : Leg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        Check(Me.lstRoles.Count == 1, "a new player has one hero");
        yield return HavePassed(TileMarket);
        int before = UserFunc.CurRoleCls;
        yield return Tap("UILobby/Heroes");
        yield return Tap("UIHeroes/Row:001");
        yield return Tap("UIHeroes/Choose");
        yield return Until(
            "the second hero is chosen",
            () => UserFunc.CurRoleCls != before && Find("UIHeroes/Choose") == null
        );
        yield return Pause(0.5f);
        yield return Picture("chosen");
    }
}
