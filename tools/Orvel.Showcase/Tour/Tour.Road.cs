/*
 * Leads a new player through the whole game: login, lobby, three stages, a defeat, the screens and
 * a second login after a restart of the server. Road yields the parts in order, and each begins on
 * the screen where the one before it ended. The second stage and the way to the king may end in a
 * victory or in a fall, so Defeat and Boss ask HasFallen before they go on. Most waits look the
 * screen up again each time they are asked, since nodes come and go.
 */
using Vorn;

namespace Orvel.Showcase;

sealed partial class Tour
{
    const int FirstStage = 1001;
    const int SecondStage = 1002;
    const int BossStage = 1003;

    /// <summary>
    /// The order is binding: OtherHero needs the hero who joins after the first stage, and Again
    /// compares what the fights have earned.
    /// </summary>
    IEnumerable<object> Road()
    {
        yield return Login();
        yield return InLobby();
        yield return ToStage();
        yield return FirstFight();
        yield return SecondFight();
        yield return Defeat();
        yield return BackToLobby();
        yield return BackKey();
        yield return OtherHero();
        yield return Haste();
        yield return OtherSizes();
        yield return Again();
    }

    IEnumerable<object> Login()
    {
        yield return Until("the game can start", () => TourHand.Find("UILogin/Start") != null);
        Check(ServerConfigMgr.Instance.nStatus == 2, "the server's tables are loaded");
        yield return Pause(1);
        yield return Picture("01-login");
        yield return Tap("UILogin/Start");
    }

    IEnumerable<object> InLobby()
    {
        yield return LobbyStands();
        yield return Picture("02-lobby");
        yield return Tap("UILobby/Heroes");
        yield return Until("the heroes are shown", () => TourHand.Find("UIHeroes/Back") != null);
        yield return Pause(1);
        Check(UserSelf.Cur!.lstRoles.Count == 1, "a new player has one hero");
        yield return Picture("03-heroes");
        yield return Tap("UIHeroes/Back");
    }

    IEnumerable<object> ToStage()
    {
        yield return Tap("UILobby/Fight");
        yield return Until("the map is shown", () => MapPage?.At(0) != null);
        yield return Pause(1);
        yield return Picture("04-map");
        yield return Tap("the first stage on the map", () => MapPage?.At(0)?.Node);
        yield return Until("the stage is described", () => TourHand.Find("UIStageInfo/Enter") != null);
        // The second stage counts as closed because the first one is not passed yet. FirstFight
        // checks the opposite after the victory.
        Check(!SceneUtils.CheckScenePassed(FirstStage), "the second stage is closed");
        yield return Pause(0.5f);
        yield return Picture("05-stage-info");
        yield return Tap("UIStageInfo/Enter");
        yield return Until("the stage loads", () => TourHand.Find("UILoadLevel") != null);
        yield return Picture("06-loading");
    }

    IEnumerable<object> FirstFight()
    {
        yield return Running(FirstStage);
        yield return Story("07-story");
        yield return Pause(1);
        yield return Picture("07-start");
        // Running has just seen this battle, so it is not null. The conditions below keep asking
        // this same object, even after it has ended.
        Battle battle = Battle.Cur!;
        PlayerObj hero = battle.GetSelfPlayer()!;
        Check(hero.LastSceneSectionIndex >= 0, "the hero stands in a section of the stage");
        yield return Fight("five blows in a row", () => battle.mBattleUserSelf.mPlayerCombo!.iCombo >= 5);
        yield return Picture("08-combo");
        // Two cleared groups mean that the third wave is on.
        yield return Fight("the third wave", () => battle.mStatistics!.nClearedGroupCount >= 2);
        yield return Fight("somebody of the third wave falls", () => battle.GetAllEnemys().Count > 0);
        yield return Picture("09-wave3");
        yield return Fight("the stage is won", () => battle.mState == (int)Battle.State.end);
        yield return Until("the result is shown", () => TourHand.Find("UIResult/Next") != null);
        yield return Pause(1.5f);
        yield return Picture("10-win");
        Check(SceneUtils.CheckScenePassed(FirstStage), "the server counts the stage as passed");
        yield return Tap("UIResult/Next");
    }

    IEnumerable<object> SecondFight()
    {
        yield return Running(SecondStage);
        yield return Pause(1);
        yield return Picture("11-next");
        yield return Back();
        // Taken after the back key has opened the pause. The time it takes to draw the picture
        // would show up as a difference if the fight went on.
        float paused = Battle.Cur!.GetBattleTime();
        yield return Picture("11-pause");
        Check(Battle.Cur!.GetBattleTime() == paused, "the fight waits");
        yield return Tap("UIPause/Go");
        // Either outcome ends this step. The result screen is left open, because Boss taps Next on
        // it after a victory and Defeat taps Back on it after a fall.
        yield return Fight("the second stage ends", () => Battle.Cur!.mState == (int)Battle.State.end);
    }

    /// <summary>The king is met, and then the hero is left alone. A hero who fell in the second stage is spared the way.</summary>
    IEnumerable<object> Defeat()
    {
        if (!HasFallen())
            yield return Boss();
        yield return Until("the defeat is shown", () => TourHand.Find("UIResult/Back") != null);
        yield return Pause(1);
        yield return Picture("13-defeat");
        Check(!SceneUtils.CheckScenePassed(BossStage), "a lost stage is not passed");
        yield return Tap("UIResult/Back");
    }

    IEnumerable<object> Boss()
    {
        yield return Tap("UIResult/Next");
        yield return Running(BossStage);
        // The hero may fall before the king speaks. Without HasFallen in the condition the step
        // would then wait for a dialogue that does not come, until its 180 seconds are over.
        yield return Fight(
            "the king is heard, or the hero falls on the way",
            () => HasFallen() || Battle.UI!.IsNPCDialogActive()
        );
        // Asked again because the step above ends for either reason, and Story would wait in vain
        // for a hero who has fallen.
        if (!HasFallen())
            yield return Story("12-story");
        // The distance is looked at only while HasFallen is false, and the king counts as come
        // when he is less than 5 units away.
        yield return Fight(
            "the king comes, or the hero falls on the way",
            () =>
                HasFallen()
                || (
                    Battle.Cur!.GetBoss() is { } boss
                    && (boss.GetPos() - Battle.Cur.GetSelfPlayer()!.GetPos()).Length() < 5
                )
        );
        if (!HasFallen())
        {
            yield return Pause(1);
            yield return Picture("12-boss");
        }
        // A plain step and not a Fight, so no finger moves and the hero stands still until he is
        // beaten. The fight before it lifted the fingers when its condition held. If he has fallen
        // already, this ends at once.
        yield return new Step("the hero falls", HasFallen, 300, Quick: true);
    }

    /// <summary>A story holds the fight until it has been heard, or skipped.</summary>
    IEnumerable<object> Story(string picture)
    {
        yield return Until("a story begins", () => Battle.UI!.IsNPCDialogActive());
        yield return Pause(3);
        yield return Picture(picture);
        yield return Tap("UINPCDialog/Skip");
        // The dialogue may be gone before the battle moves again, so the hold itself is what is
        // waited for.
        yield return Until("the fight goes on", () => !Battle.Cur!.mHoldBattleLogic);
    }

    /// <summary>
    /// Needs a battle that has ended. A hero with HP left means a victory, while one without HP, or
    /// none at all, counts as fallen. Zero HP in a battle that still runs is not enough yet.
    /// </summary>
    static bool HasFallen() =>
        Battle.Cur!.mState == (int)Battle.State.end && Battle.Cur.GetSelfPlayer() is not { IsHPZero: false };

    IEnumerable<object> BackToLobby()
    {
        yield return LobbyStands();
        yield return Picture("14-lobby");
    }

    /// <summary>What the player has is there after the server was away.</summary>
    IEnumerable<object> Again()
    {
        // Has to be read before the logout, as the measure for what comes back from the server.
        string purse = Purse();
        yield return Tap("UILobby/User");
        yield return Tap("UIMessageBox/Yes");
        yield return Until("the login is back", () => TourHand.Find("UILogin/Start") != null);
        // The restart comes between the logout and the new login, so what the player has must
        // outlast the server's run.
        restartServer();
        yield return Tap("UILogin/Start");
        yield return LobbyStands();
        Check(Purse() == purse, $"the player still has {purse}");
        yield return Picture("22-again");
    }

    /// <summary>
    /// Serves both as the value to compare and as the text of the message, such as "level 2, 150
    /// coins, stage 3". The stage is coarse: 3 once the second stage is passed, otherwise 1.
    /// </summary>
    static string Purse()
    {
        UserSelf me = UserSelf.Cur!;
        return $"level {me.UserLvl}, {me.mPackage.GetGoldNum()} coins, stage {(SceneUtils.CheckScenePassed(SecondStage) ? 3 : 1)}";
    }

    IEnumerable<object> LobbyStands()
    {
        yield return Until("the lobby stands", () => Lobby.UI != null && TourHand.Find("UILobby/Fight") != null);
        yield return Pause(2);
    }

    /// <summary>
    /// The stage's number is compared because Battle.Cur may still hold the battle before, for
    /// example when Next leads from stage 1001 to 1002.
    /// </summary>
    static Step Running(int stage) =>
        Until(
            $"the fight of stage {stage} runs",
            () =>
                Battle.Cur is { mState: (int)Battle.State.run } battle
                && battle.SceneIdx == stage
                && battle.GetSelfPlayer() is { IsLive: true }
        );

    /// <summary>
    /// Looked up at each use, and null while the map is not on the screen, so callers have to ask
    /// with a null check.
    /// </summary>
    static UISelectBattlePage? MapPage => TourHand.Find("UIChapterMap/Map")?.Get<UISelectBattlePage>();
}
