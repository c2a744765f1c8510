/*
 * Lets two heroes fall without a fight, then leaves the result by pressing Escape again and again
 * while gifts are announced, and checks the map. The stage must stay unpassed, yet the map has to
 * open at it.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>Heroes who only stand in Kiln Heart soon fall, the stage is not passed, and the map opens there.</summary>
sealed class DefeatLeg : Leg
{
    const int FramesPerPress = 8;

    int frames;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard);
        yield return EnterStage(KilnHeart);
        yield return new Step("both heroes fall", () => HasFallen, 90, Quick: true);
        yield return Shown("UIResult/Back");
        Hand.Press(Key.Escape); // meant for the pause; the result stays
        yield return Pause(1);
        yield return Picture("defeat");
        string weapon = Me.mRole!.GetItemByField(1)!.name;
        Check(TextOf("UIResult/Hint").Contains(weapon), "he is told what he can upgrade");
        yield return Until("he leaves by hammering the key, while a slow server still gives", IsInTownAfterGifts);
        yield return LobbyStands();
        Check(!SceneUtils.CheckScenePassed(KilnHeart), "a lost stage is not passed");
        yield return Tap("UILobby/Fight");
        yield return Until("the map shows where he was", () => MapPage?.GetBtnByPveIdx(KilnHeart) != null);
    }

    /// <summary>
    /// Until asks this again and again. Each call announces a gift before it looks for the town, so
    /// gifts keep coming during the way out.
    /// </summary>
    bool IsInTownAfterGifts()
    {
        GetAnyNotifier.NotifyGetAny(new() { Evt = Codes.EVENT_SCENE_PASS_0 });
        if (Lobby.UI != null)
            return true;
        // Presses on every eighth call, the 8th, 16th and so on, like separate blows on the key.
        if (++frames % FramesPerPress == 0)
            Hand.Press(Key.Escape);
        return false;
    }
}
