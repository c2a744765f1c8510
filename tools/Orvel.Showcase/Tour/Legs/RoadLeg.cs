/*
 * Walks a new player from the title through a won first stage and an abandoned second one, then
 * restarts the server and checks that progress and purse are kept. The parts run in a fixed order
 * and each starts on the screen where the last one ended: ToStage leaves the loading screen up,
 * FirstBattle ends with the tap that leads to the second stage, and SecondBattle ends in the
 * lobby. Stock and ShowsGainsSince compare the result screen with the server's own count.
 */
using Orvel.Desktop;

namespace Orvel.Showcase;

/// <summary>
/// The main road: login, lobby, the first stage won, the second begun and left, and all still there after the server
/// was away.
/// </summary>
sealed class RoadLeg : Leg
{
    public override string Language => Game.Chinese;

    public override IEnumerable<object> Play()
    {
        yield return Shown("UILogin/Start");
        yield return Pause(1);
        yield return Picture("login");
        yield return LogIn();
        yield return Picture("lobby");
        yield return ToStage();
        yield return FirstBattle();
        yield return SecondBattle();
        yield return Again();
    }

    IEnumerable<object> ToStage()
    {
        yield return OpenStage(TileMarket);
        // The leg needs a fresh player: if the stage had been passed before, the later check that
        // the server counts the win would prove nothing.
        Check(!SceneUtils.CheckScenePassed(TileMarket), "a new player has passed no stage");
        yield return Pause(0.5f);
        yield return Picture("stage-info");
        yield return Tap("UIStageInfo/Enter");
        yield return Shown("UILoadLevel");
        yield return Picture("loading");
    }

    IEnumerable<object> FirstBattle()
    {
        yield return Running(TileMarket);
        yield return SkipStory("story");
        yield return Pause(1);
        yield return Picture("start");
        Battle battle = Battle.Cur!;
        Check(Hero.LastSceneSectionIndex >= 0, "the hero stands in a section of the stage");
        yield return Fight("the first blow is counted", () => Find("UIBattle/Combo") != null);
        Check(Find("UIBattle/Combo/Digits/3") == null, "without a row of noughts before it");
        yield return Fight("five blows in a row", () => battle.mBattleUserSelf.mPlayerCombo!.iCombo >= 5);
        yield return Picture("combo");
        // Must be taken before the stage ends, or the rewards would already be part of it and no
        // gain would be left to compare.
        var before = Stock;
        yield return Fight("the stage ends", () => HasEnded);
        yield return Shown("UIResult/Next");
        yield return Pause(1.5f);
        yield return Picture("win");
        yield return Until("the server counts the stage as passed", () => SceneUtils.CheckScenePassed(TileMarket));
        // The screen and the server's count may not change at the same moment, so the comparison
        // is repeated until both agree or the time is up.
        yield return Until("the result shows what the server has given", () => ShowsGainsSince(before), 10);
        yield return Tap("UIResult/Next");
    }

    IEnumerable<object> SecondBattle()
    {
        yield return Running(KilnYard);
        yield return Pause(1);
        yield return Picture("next");
        yield return Back();
        // The time is read on both sides of the picture. Any difference between the two means that
        // the battle ran on under the pause menu.
        float paused = Battle.Cur!.GetBattleTime();
        yield return Picture("pause");
        Check(Battle.Cur.GetBattleTime() == paused, "the battle waits");
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
        yield return Picture("back");
    }

    IEnumerable<object> Again()
    {
        string purse = Purse();
        yield return LogOut();
        // The restart falls between logging out and logging in, so what the player finds
        // afterwards has outlived the running server.
        Tour.Game.Server!.Restart();
        yield return LogIn();
        Check(Purse() == purse, $"the player still has {purse}");
        Check(SceneUtils.CheckScenePassed(TileMarket), "the first stage is still passed");
        yield return Picture("again");
    }

    /// <summary>How many of each kind of item the server counts.</summary>
    Dictionary<int, long> Stock =>
        Record.Item.GroupBy(item => item.Idx).ToDictionary(kind => kind.Key, kind => kind.Sum(item => item.Num));

    /// <summary>Whether the result shows exactly what has been added to that stock.</summary>
    bool ShowsGainsSince(Dictionary<int, long> before)
    {
        // Throws if the list is missing, so it may be called only once the result screen is up.
        var list = Find("UIResult/Rewards")!.Get<UIItemButtonList>()!;
        var shown = Enumerable.Range(0, list.Count).Select(i => list.At(i)!.mItem!);
        // A kind that was not there before counts from 0: with 100 coins before, and 130 coins and
        // 2 cakes now, this gives 30 coins and 2 cakes. Kinds that stayed equal or shrank, such as
        // spent energy, drop out.
        var given = Stock
            .Select(kind => (kind.Key, Count: kind.Value - before.GetValueOrDefault(kind.Key)))
            .Where(kind => kind.Count > 0);
        // Both sides are sorted, so the order on the screen doesn't matter. Each kind must appear
        // once with its full sum: 10 and 20 coins in two places do not equal 30.
        return shown.Select(item => (item.idx, item.num)).Order().SequenceEqual(given.Order());
    }

    static string Purse() => $"level {Me.UserLvl} and {Me.mPackage.GetGoldNum()} coins";
}
