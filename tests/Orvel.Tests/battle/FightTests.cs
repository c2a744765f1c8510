/*
 * Runs a fight on the base class's yard stage frame by frame and checks who comes in, how time
 * passes, how bodies collide and how the fight ends. Tests with a line-up call GiveHeroes and load
 * BringHeroes before Enter, because Enter begins the fight and so calls the script hooks. Frames
 * then moves time on, and the tests read the fight's fields, the hooks from Told and the requests
 * from Sent. Told and Sent empty their lists when read, so a test interested in later calls reads
 * them once first.
 */
namespace Orvel.Tests;

/// <summary>The course of a fight: who comes in, how time passes, and how it ends.</summary>
public sealed class FightTests : FightState
{
    /// <summary>
    /// Hooks look up their name in the global On. This entry builds the user's line-up when
    /// InitBattlePlayers is called; a hook without an entry is just noted.
    /// </summary>
    const string BringHeroes =
        "On = {InitBattlePlayers = function(fight) fight:CreateSelfBattleUser(UserSelf.Cur) fight:BuildPVESelfPlayerList_Default(UserSelf.Cur) end}";

    [Fact]
    public void The_hero_of_the_line_up_comes_in_at_the_entrance_and_walks()
    {
        // Id 1 becomes main role 0 and id 2 main role 1, which is why hero 1 is the steered one
        // below and the other is inactive.
        GiveHeroes(1, 2);
        Lua(BringHeroes);
        Enter();
        Assert.Equal(
            "OnSceneBuild InitBattlePlayers OnPostBuildingPlayerSkill OnPlayerMajorBuild OnPlayerMajorBuild "
                + "OnPostBuildingPlayerSkill OnPlayerMajorBuild OnPlayerMajorBuild OnPlayerSelfSet OnPlayerSelfSetPostProc OnBattleStart",
            Told()
        );
        var hero = fight.GetSelfPlayer()!;
        Assert.Equal((1L, Teams.Own), (hero.GetID(), hero.GetTeam()));
        Assert.Equal(user.src!.Id, fight.mBattleUserSelf.id);
        Assert.Equal(2, fight.GetPlayerMajorSelfCount());
        Assert.Equal((int)Battle.State.run, fight.mState);
        Assert.Equal((true, false), (hero.bIsLogicActive, fight.GetPlayerMajorSelfByIndex(1)!.bIsLogicActive));
        // The position 3 and 4 is that of the entrance node in the stage's JSON.
        Assert.Equal((3f, 4f, (int)ePlayerState.born), (hero.GetPos().X, hero.GetPos().Z, hero.GetState()));

        // The hero has to get out of the born state before he is steered.
        Frames(30);
        Assert.Equal((int)ePlayerState.stand, hero.GetState());
        hero.mInput = new PlayerInput(hero);
        Steer(hero, 1, 0);
        Frames(50);
        // He starts at x = 3 and is steered along x for 50 frames, so he must have covered 2 to 5
        // units.
        Assert.InRange(hero.GetPos().X, 5, 8);
    }

    /// <summary>Notes how long each step of the fight was.</summary>
    sealed class Steps(Battle fight) : BattleConditionCheckerBase(fight, 0)
    {
        public readonly List<float> All = [];

        /// <summary>
        /// Rounded to three places, so that the lists can be compared exactly despite float errors.
        /// </summary>
        public override void DoUpdate(float step) => All.Add(MathF.Round(step, 3));
    }

    /// <summary>
    /// Each row gives the frame, the pace and the expected steps. Frame times pace is split into
    /// steps of at most 0.1, with the rest as a last step even when it is zero: 0.25 gives 0.1, 0.1
    /// and 0.05. After three full steps the remainder is dropped, so 0.5 gives 0.1 three times and
    /// then 0.
    /// </summary>
    [Theory]
    [InlineData(0.04f, 1, 0.04f)]
    [InlineData(0.04f, 0.5f, 0.02f)]
    [InlineData(0.2f, 1, 0.1f, 0.1f, 0f)]
    [InlineData(0.25f, 1, 0.1f, 0.1f, 0.05f)]
    [InlineData(0.5f, 1, 0.1f, 0.1f, 0.1f, 0f)]
    public void Long_frames_come_in_steps_and_very_long_ones_are_cut(float frame, float pace, params float[] steps)
    {
        Enter();
        var noted = new Steps(fight);
        fight.mCheckerList.AddChecker(noted);
        fight.mModeTiming.fOverallTimeScale = pace;
        Frames(1, frame);
        Assert.Equal(steps, noted.All);
        // The battle clock takes the whole scaled frame, even when the steps were cut: for 0.5 it
        // shows 0.5, while the steps add up to 0.3.
        Assert.Equal(frame * pace, fight.mBattleTimeEllaps, 5);
    }

    [Fact]
    public void Pauses_and_holds_stop_the_clocks_each_in_its_way()
    {
        Enter();
        var noted = new Steps(fight);
        fight.mCheckerList.AddChecker(noted);
        (float, float, int) Passed()
        {
            // Reads both clocks and the number of steps before and after ten frames, and returns
            // the differences. Unhindered, ten frames are 0.2 seconds and ten steps.
            var (battle, own, steps) = (fight.mBattleTimeEllaps, fight.mFightTimeEllaps, noted.All.Count);
            Frames(10);
            return (
                MathF.Round(fight.mBattleTimeEllaps - battle, 3),
                MathF.Round(fight.mFightTimeEllaps - own, 3),
                noted.All.Count - steps
            );
        }
        Assert.Equal((0.2f, 0.2f, 10), Passed());
        fight.SetPauseAll(true);
        Assert.Equal((0, 0, 0), Passed());
        fight.SetPauseAll(false);

        var cover = new Node("cover").Add<BattlePauseTimeComp>();
        var film = new Node("film").Add<BattlePauseTimeComp>();
        // Two components hold the fight's own clock. Destroying one is not enough; it runs again
        // once the other's node is inactive too. The battle clock goes on meanwhile.
        Engine.Destroy(cover.Node);
        Assert.Equal((0.2f, 0, 10), Passed());
        film.Node.Active = false;
        Assert.Equal((0.2f, 0.2f, 10), Passed());

        fight.SetHoldLogicForPlayers(true, "EndOnInput=1;EndOnInputEvent=5");
        Assert.Equal((true, 5), (fight.bAutoEndHoldLogicOnInput, fight.nHoldLogicEndOnInputEvent));
        // Unlike a full pause, a hold stops both clocks but the checkers are still called.
        // BattleStart lifts it.
        Assert.Equal((0, 0, 10), Passed());
        fight.BattleStart();
        Assert.Equal((0.2f, 0.2f, 10), Passed());
    }

    [Fact]
    public void A_stage_is_won_once_and_a_late_defeat_only_takes_the_stars()
    {
        Enter();
        Told();
        Sent();
        fight.SetCountDownEvent(1000, 40);
        fight.TriggerLevelPass();
        fight.TriggerLevelPass();
        Assert.Equal("OnBattleWin", Told());
        // The second pass must add neither a hook nor a request. 7 is the index of the scene that
        // the base class sets up.
        Assert.Equal((EVENT_SCENE_AUTO, 7), (Assert.Single(Sent()) is var sent ? sent.Idx : 0, sent.ArgA));
        Assert.Equal((int)Battle.State.end, fight.mState);
        Assert.True(fight.bStopBattleTime);
        Assert.Null(fight.mCheckerList.GetChecker(1));
        fight.SetFlags("Star=3");
        fight.SetLevelFail();
        fight.SetCountDownEvent(1000, 40);
        // The defeat sets the stars from 3 to 0 and calls no hook. The default of -1 tells a
        // missing flag from a zero, and a countdown set after the end must not register.
        Assert.Equal((0, null, ""), (fight.mFps.GetI("Star", -1), fight.mCheckerList.GetChecker(1), Told()));
    }

    [Fact]
    public void Characters_that_stand_too_close_are_pushed_apart_the_heavier_one_less()
    {
        Enter();
        // The first two share the origin. The other two are close on the ground but 3 apart in
        // height, so neither may move.
        var (a, b, fixedOne, above) = (
            Fighter(1, 1),
            Fighter(2, 2),
            Fighter(3, 2, new(10, 0, 0)),
            Fighter(4, 1, new(10, 3, 0.1f))
        );
        fixedOne.mAttr!.bFixPosition = true;
        b.mUstateMgr!.mUstateAttr.fCollideMassAdd = 2;
        Frames(1);
        // They are pushed apart by 0.1 in all, and the heavier one moves a quarter of that. Characters at the same
        // position are pushed along x.
        Assert.Equal((-0.075f, 0.025f), (MathF.Round(a.GetPos().X, 3), MathF.Round(b.GetPos().X, 3)));
        Assert.Equal((10, 0.1f), (fixedOne.GetPos().X, MathF.Round(above.GetPos().Z, 3)));
        Frames(30);
        // At 0.1 a frame they would be about 3 apart by now, so the pushing must have stopped once
        // they had room.
        Assert.InRange(b.GetPos().X - a.GetPos().X, 0.7f, 0.9f);
    }

    [Fact]
    public void A_steered_hero_who_is_built_again_is_still_the_steered_one()
    {
        GiveHeroes(1, 2);
        Lua(BringHeroes);
        Enter();
        var before = fight.GetSelfPlayer()!;
        // Marks the owner for a rebuild, which the next frame does. That yields a new PlayerObj,
        // so references to the old one are stale and have to be fetched again.
        before.mOwner.SetDirty();
        Frames(1);
        var now = fight.GetSelfPlayer()!;
        Assert.NotSame(before, now);
        Assert.Same(now, fight.GetPlayerMajorSelfByIndex(0));
        Assert.Equal(Teams.Own, now.GetTeam());
        Assert.True(now.bIsLogicActive);
        Assert.Same(fight.mBattleUserSelf, now.mBattleUser);
    }

    [Fact]
    public void A_fight_that_a_script_ends_in_mid_frame_is_released_without_errors()
    {
        Enter();
        Told();
        // Clearing the current mode releases the fight while it is still updating its checkers.
        Lua("On = {OnBattleWin = function(fight) GameContext.curGameMode = nil end}");
        fight.SetKillGroupCountEvent(1, 9, "");
        fight.mCheckerList.GetChecker(2)!.sSuccCallScript = "OnBattleWin";
        // Writing the statistic meets the kill count without anybody having to die.
        fight.mStatistics!.nEnemyDieCount = 1;
        Frames(1);
        Assert.Equal(("OnBattleWin OnDestroy", true, null), (Told(), fight.IsReleased, fight.mScrObj));
        // A listener that the released fight had left behind would be called here and could log an
        // error.
        SetEventNotifier.NotifySetEvent(new());
        Assert.Empty(log.Errors);
    }
}
