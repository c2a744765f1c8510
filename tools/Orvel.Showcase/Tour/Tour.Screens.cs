/*
 * Tries the screens outside a fight: the back key, the choice of another hero, two buttons at once
 * and other window sizes. The sequences begin in the lobby and lead back to it, so that the next
 * one finds its buttons. Back and Sized do the recurring work: they send the key or the new size
 * and then wait, so the check or picture that follows sees the settled screen.
 */
using Vorn;

namespace Orvel.Showcase;

// What a player does with the screens themselves: leave them by key, give the window another size.
sealed partial class Tour
{
    /// <summary>
    /// Null means that no screen covers the lobby, but also that there is no lobby, which is why
    /// Haste looks for the fight button as well.
    /// </summary>
    static UIForm? OpenForm => Lobby.UI?.GetActiveForm();

    IEnumerable<object> BackKey()
    {
        yield return Tap("UILobby/Fight");
        yield return Tap("the first stage on the map", () => MapPage?.At(0)?.Node);
        yield return Until("the stage is described", () => TourHand.Find("UIStageInfo/Enter") != null);
        yield return Pause(0.5f);
        yield return Back();
        Check(OpenForm?.Node.Name == "UIChapterMap", "the back key leads from the stage to the map");
        yield return Back();
        Check(OpenForm == null && !UIMessageBox.IsActive(), "the back key leads from the map to the lobby");
        // The check above has ruled out an open message box, so the one seen next comes from this
        // press.
        yield return Back();
        Check(UIMessageBox.IsActive(), "with nothing open the back key asks whether to quit");
        yield return Picture("15-quit");
        yield return Tap("UIMessageBox/No");
        Check(!UIMessageBox.IsActive(), "the player stays");
    }

    /// <summary>Whoever joined after the first stage takes the first one's place.</summary>
    IEnumerable<object> OtherHero()
    {
        // Read before the choice, because the wait below recognises the new hero only by the
        // difference.
        int before = UserFunc.CurRoleCls;
        yield return Tap("UILobby/Heroes");
        yield return Tap("UIHeroes/Row:001");
        yield return Tap("UIHeroes/Choose");
        // Both signs are needed: the current hero has changed, and the button for choosing him has
        // gone from the screen.
        yield return Until(
            "the second hero is chosen",
            () => UserFunc.CurRoleCls != before && TourHand.Find("UIHeroes/Choose") == null
        );
        yield return Pause(0.5f);
        yield return Picture("16-chosen");
        yield return Back();
    }

    /// <summary>Two buttons at once, again and again, while their screens come and go.</summary>
    IEnumerable<object> Haste()
    {
        // Eight rounds touch both buttons in the same frame, with less than two frames at 60 a
        // second between touch and lift. A button that is hidden at that moment is passed over.
        for (int i = 0; i < 8; i++)
        {
            if (TourHand.Middle(TourHand.Find("UILobby/Heroes")) is { } heroes)
                hand.Touch(1, heroes);
            if (TourHand.Middle(TourHand.Find("UILobby/Fight")) is { } fight)
                hand.Touch(2, fight);
            yield return Pause(0.03f);
            hand.LiftAll();
            yield return Pause(0.03f);
        }
        yield return Pause(0.6f);
        // Two buttons can leave at most two screens to close. A press too many would open the
        // question whether to quit, so the loop stops as soon as nothing is open.
        for (int i = 0; i < 2 && OpenForm != null; i++)
            yield return Back();
        Check(
            OpenForm == null && TourHand.Find("UILobby/Fight") != null,
            "two screens opened in haste are closed one after the other"
        );
    }

    IEnumerable<object> Back()
    {
        // The pause gives the screen time to change, so callers can check right after they have
        // yielded this.
        hand.Press(Key.Escape);
        yield return Pause(0.6f);
    }

    /// <summary>Screens that are open while the window changes have to follow.</summary>
    IEnumerable<object> OtherSizes()
    {
        // Kept for the end, where the window gets its old size back before Again goes on in it.
        int width = window.Width;
        int height = window.Height;
        yield return Tap("UILobby/Heroes");
        yield return Until("the heroes are shown", () => TourHand.Find("UIHeroes/Back") != null);
        yield return Sized(1200, 900, "17-narrow-heroes");
        yield return Tap("UIHeroes/Back");
        yield return Pause(0.5f);
        yield return Picture("18-narrow-lobby");
        yield return Sized(1680, 720, "19-wide-lobby");
        yield return Tap("UILobby/Fight");
        yield return Until("the map is shown", () => MapPage?.At(0) != null);
        yield return Pause(1);
        yield return Picture("20-wide-map");
        yield return Sized(1200, 900, "21-narrow-map");
        yield return Tap("UIChapterMap/Back");
        window.Resize(width, height);
        yield return Until("the window has its old size", () => (window.Width, window.Height) == (width, height));
    }

    IEnumerable<object> Sized(int width, int height, string picture)
    {
        window.Resize(width, height);
        // The size is asked for until it matches, so the picture is not taken in the old one. Both
        // sides have to agree, since 1200 by 900 and 1680 by 720 differ in both.
        yield return Until("the window has its new size", () => (window.Width, window.Height) == (width, height));
        yield return Pause(0.5f);
        yield return Picture(picture);
    }
}
