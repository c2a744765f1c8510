/*
 * Walks the game's screens from login through the lobby to the chapter map, as lazy iterators of
 * steps. Road yields the three legs as nested sequences; their order matters, because each leg
 * begins on the screen that the last tap of the one before opens.
 */
using Vorn;

namespace Orvel.Desktop;

sealed partial class Tour
{
    IEnumerable<object> Road()
    {
        yield return Login();
        yield return InLobby();
        yield return ToStage();
    }

    IEnumerable<object> Login()
    {
        yield return Until("the tables are loaded and the game can start", () => TourHand.Find("UILogin/Start") != null);
        // The wait above looks only at the button, so the status of the tables is checked on its
        // own once the button is there.
        Check(ServerConfigMgr.Instance.nStatus == 2, "the server's tables are loaded");
        yield return Pause(1);
        yield return Picture("01-login");
        yield return Tap("UILogin/Start");
    }

    IEnumerable<object> InLobby()
    {
        yield return Until("the lobby stands", () => Lobby.UI != null && TourHand.Find("UILobby/Fight") != null);
        yield return Pause(2);
        yield return Picture("02-lobby");
        yield return Tap("UILobby/Heroes");
        yield return Until("the heroes are shown", () => TourHand.Find("UIHeroes") != null);
        yield return Pause(1);
        yield return Picture("03-heroes");
        yield return Tap("UIHeroes/Back");
    }

    IEnumerable<object> ToStage()
    {
        yield return Tap("UILobby/Fight");
        yield return Until("the map is shown", () => TourHand.Find("UIChapterMap") != null);
        yield return Pause(1);
        yield return Picture("04-map");
    }
}
