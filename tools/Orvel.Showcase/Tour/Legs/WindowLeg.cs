/*
 * Checks how the screens react to the back key, to two buttons touched at once and to a window
 * that changes its size. Play logs in and then runs three sequences, each of which begins in the
 * lobby, so BackKey and Haste have to close what they opened.
 */
using Orvel.Desktop;

namespace Orvel.Showcase;

/// <summary>
/// What a player does with the screens themselves: leave them by key, open them in haste, resize the window.
/// </summary>
sealed class WindowLeg : Leg
{
    /// <summary>
    /// Taken by the tour only when the options name no language.
    /// </summary>
    public override string Language => Game.Chinese;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return BackKey();
        yield return Haste();
        yield return OtherSizes();
    }

    IEnumerable<object> BackKey()
    {
        yield return OpenStage(TileMarket);
        yield return Pause(0.5f);
        yield return Back();
        Check(OpenForm?.Node.Name == "UIChapterMap", "the back key leads from the stage to the map");
        yield return Back();
        // That no message box is open yet matters for the next check, which credits the box to the
        // third press.
        Check(OpenForm == null && !UIMessageBox.IsActive(), "the back key leads from the map to the lobby");
        yield return Back();
        Check(UIMessageBox.IsActive(), "with nothing open the back key asks whether to quit");
        yield return Picture("quit");
        yield return Tap("UIMessageBox/No");
        Check(!UIMessageBox.IsActive(), "the player stays");
    }

    /// <summary>Taps two buttons at once, again and again, while their screens come and go.</summary>
    IEnumerable<object> Haste()
    {
        for (int i = 0; i < 8; i++)
        {
            // A button that is not on the screen has no middle, and its finger then stays up for
            // this round.
            if (TourHand.Middle(Find("UILobby/Heroes")) is { } heroes)
                Hand.Touch(1, heroes);
            if (TourHand.Middle(Find("UILobby/Fight")) is { } fight)
                Hand.Touch(2, fight);
            // At 60 frames a second this is less than two frames, so new touches arrive while
            // screens are still changing.
            yield return Pause(0.03f);
            Hand.LiftAll();
            yield return Pause(0.03f);
        }

        yield return Pause(0.6f);
        // The loop ends early once nothing is open, because one more back key in the lobby would
        // bring up the question whether to quit.
        for (int i = 0; i < 2 && OpenForm != null; i++)
            yield return Back();
        Check(
            OpenForm == null && Find("UILobby/Fight") != null,
            "two screens opened in haste are closed one after the other"
        );
    }

    /// <summary>Screens that are open while the window changes have to follow.</summary>
    IEnumerable<object> OtherSizes()
    {
        yield return Tap("UILobby/Heroes");
        yield return Shown("UIHeroes/Back");
        yield return Resize(1200, 900);
        yield return Picture("narrow-heroes");
        yield return Tap("UIHeroes/Back");
        yield return Pause(0.5f);
        yield return Picture("narrow-lobby");
        yield return Resize(1680, 720);
        yield return Picture("wide-lobby");
        yield return Tap("UILobby/Fight");
        // The page alone is not enough: its first entry has to exist before the map is worth a
        // picture.
        yield return Until("the map is shown", () => MapPage?.At(0) != null);
        yield return Pause(1);
        yield return Picture("wide-map");
        yield return Resize(1200, 900);
        yield return Picture("narrow-map");
        yield return Tap("UIChapterMap/Back");
        yield return Gone("UIChapterMap");
    }
}
