using Orvel.StandIn;
using Vorn;

namespace Orvel.Showcase;

// The ways that most legs share: into the lobby and from there into a stage.
abstract partial class Leg
{
    protected const int TileMarket = 1001;
    protected const int KilnYard = 1002;
    protected const int BeaconRoof = 1003;
    protected const int NightFair = 2001;
    protected const int KilnHeart = 8001;
    protected const int Practice = 901001;
    protected const int Flint = 105;
    protected const int Kite = 106;
    protected const int Axe = 107;

    /// <summary>A variable of the player that the game has no use for.</summary>
    const int SpareVariable = 1999;

    protected StandInServer Server => Tour.Game.Server!.StandIn;

    /// <summary>The player's record as the server has it now.</summary>
    protected Entity.User Record => Server.RecordOf(Me.GetID());

    protected static UserSelf Me => UserSelf.Cur!;
    protected static UIForm? OpenForm => Lobby.UI?.GetActiveForm();
    protected static CanvasGroup Announcements => UISystemBroadcast.Instance!.Node.Get<CanvasGroup>()!;
    protected static UISelectBattlePage? MapPage => Find("UIChapterMap/Map")?.Get<UISelectBattlePage>();

    /// <summary>From the title to the lobby.</summary>
    protected IEnumerable<object> LogIn()
    {
        yield return Tap("UILogin/Start");
        yield return LobbyStands();
    }

    protected static IEnumerable<object> LobbyStands()
    {
        yield return Until("the lobby stands", () => Lobby.UI != null && Find("UILobby/Fight") != null);
        yield return Pause(2);
    }

    /// <summary>From the lobby back to the title.</summary>
    protected IEnumerable<object> LogOut()
    {
        yield return Tap("UILobby/User");
        yield return Tap("UISettings/Logout");
        yield return Tap("UIMessageBox/Yes");
        yield return Shown("UILogin/Start");
    }

    /// <summary>Sets the scene: reports to the server that these stages are won, which gives their rewards.</summary>
    protected static IEnumerable<object> HavePassed(params int[] stages)
    {
        foreach (int stage in stages)
        {
            GameSend.SendEvent(Codes.EVENT_SCENE_AUTO, stage);
            yield return Until($"stage {stage} counts as passed", () => SceneUtils.CheckScenePassed(stage));
        }

        yield return Answered();
    }

    /// <summary>Sets the scene: the server gives the player this many of an item, or takes them when below 0.</summary>
    protected IEnumerable<object> HaveItem(int kind, int count)
    {
        Server.Grant(Me.GetID(), kind, count);

        // The server sends in order: once the answer to this is here, so is the new count.
        GameSend.SendVariableAndUpdate(SpareVariable, count);
        yield return Answered();
    }

    protected static Step Answered() =>
        Until("every request is answered", () => GameContext.mNetPackSessionMgr!.Count == 0);

    /// <summary>From the lobby over the map to the card of a stage.</summary>
    protected IEnumerable<object> OpenStage(int stage)
    {
        yield return Tap("UILobby/Fight");
        yield return TapChapter(stage);
        yield return Tap($"stage {stage} on the map", () => MapPage?.GetBtnByPveIdx(stage)?.Node);
        yield return Shown("UIStageInfo/Enter");
    }

    /// <summary>From the lobby into a stage, until its battle runs.</summary>
    protected IEnumerable<object> EnterStage(int stage)
    {
        yield return OpenStage(stage);
        yield return Tap("UIStageInfo/Enter");
        yield return Running(stage);
    }

    /// <summary>Taps the chapter of a stage, on the map.</summary>
    protected IEnumerable<object> TapChapter(int stage) =>
        Tap($"the chapter of stage {stage}", () => ChapterButton(stage));

    protected static Node? ChapterButton(int stage)
    {
        var buttons = new List<UIChapterBtn>();
        Find("UIChapterMap")?.AllBelow(buttons);
        return buttons.Find(button => button.chap?.startscene <= stage && stage <= button.chap.endscene)?.Node;
    }
}
