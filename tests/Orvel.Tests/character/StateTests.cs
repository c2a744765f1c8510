/*
 * Tests how a hero's state machine accepts, refuses and ends states and acts, and how far the
 * motions of an act carry. A test takes a hero from the Arena base class, drives him through
 * mStateMgr or SetAction, and reads the outcome back with State and GetAction. Where an outcome
 * needs time, the hero is advanced by hand with Step or OnUpdateLogic. The motion test needs no
 * hero: it parses a single Motion element and asks it for distances.
 */
namespace Orvel.Tests;

public class StateTests : Arena
{
    static ePlayerState State(PlayerObj hero) => (ePlayerState)hero.GetState();

    [Fact]
    public void A_switch_to_a_missing_state_or_act_is_refused()
    {
        var hero = Hero();
        var states = hero.mStateMgr!;
        foreach (int none in (int[])[0, 19, 34, -1, 50])
            Assert.False(states.SetStateByType(none));
        Assert.Equal(ePlayerState.stand, State(hero));

        // False does not mean that nothing changed: the hero is now in pick with act 0, and the
        // cached parameter is 100, not the 180 that was asked for.
        Assert.False(states.SetStateByParam(180)); // there is such a state, but no act
        Assert.Equal(
            (ePlayerState.pick, 0, 100),
            (State(hero), hero.GetAction(), states.mCurStateStartParamCached.nStateParam)
        );
        Step(hero, 2);
        Assert.Equal(ePlayerState.pick, State(hero));

        Assert.False(states.SetStateByParam(215)); // a skill without an act ends at once, as nothing else would end it
        Assert.Equal((ePlayerState.stand, ActIds.Stand), (State(hero), hero.GetAction()));
    }

    [Fact]
    public void An_unknown_act_plays_the_first_one_of_its_state()
    {
        var hero = Hero();
        // 205 has no act of its own, so the switch succeeds with act 200.
        Assert.True(hero.mStateMgr!.SetStateByParam(205));
        Assert.Equal(200, hero.GetAction());
    }

    [Fact]
    public void A_hero_stands_after_he_was_born()
    {
        var hero = Hero();
        Assert.True(hero.mStateMgr!.SetStateByParam(ActIds.Born));
        Step(hero, 15);
        Assert.Equal(ePlayerState.stand, State(hero));
    }

    [Fact]
    public void A_hero_who_lies_begins_only_acts_that_are_meant_for_the_hurt()
    {
        var hero = Hero();
        // The same act 200 is refused or begun depending on the override and on whether the hero
        // lies, so both directions are checked.
        Assert.False(hero.SetAction(200, ActOverride.OnlyWhenHurt));
        hero.mStateMgr!.SetStateByType((int)ePlayerState.groundlie);
        Assert.False(hero.SetAction(200, ActOverride.WhenUnhurt));
        Assert.True(hero.SetAction(200, ActOverride.OnlyWhenHurt));
    }

    [Fact]
    public void The_pose_is_held_while_a_hit_lags()
    {
        var states = Hero().mStateMgr!;
        states.SetHitLagAnmOverride(3, 0.1f);
        states.GetModelAnmState(out _, out _, out float frame);
        Assert.Equal(3, frame);
        // A switch of state drops the override even though no time has passed, so the model shows
        // the current frame again.
        states.SetStateByParam(200);
        states.GetModelAnmState(out _, out _, out frame);
        Assert.Equal(states.fCurAnmFrame, frame);
    }

    [Theory]
    [InlineData(ePlayerState.stand, 334)]
    [InlineData(ePlayerState.hurtback, 334)]
    [InlineData(ePlayerState.hurtfly, 330)]
    [InlineData(ePlayerState.groundlie, 0)]
    public void A_hero_without_life_dies_as_soon_as_his_state_allows(ePlayerState state, int act)
    {
        var hero = Hero();
        hero.mOwner.mParentMode = new Battle(null);
        hero.mStateMgr!.SetStateByType((int)state);
        hero.mAttr!.fHP = 0;
        hero.OnUpdateLogic(Frame);
        // An act of 0 marks the row in which the hero does not die at once: from groundlie he
        // keeps his state for this update.
        Assert.Equal(act != 0, hero.bAlreadyNotifyDead);
        Assert.Equal(act == 0 ? state : ePlayerState.dead, State(hero));
        if (act != 0)
            Assert.Equal(act, hero.GetAction());
        // Sixty steps are enough for the rows to end alike, in deadlie, whether or not a dying act
        // was played first.
        Step(hero, 60);
        Assert.Equal(ePlayerState.deadlie, State(hero));
    }

    [Theory]
    [InlineData("Linear", 0, 2.5f, 1.25f)]
    [InlineData("Linear", 9, 12, 0.5f)]
    [InlineData("Linear", 10, 11, null)]
    [InlineData("EaseOut", 0, 2.5f, 2.1875f)] // 1 - (1 - t)² of 5
    [InlineData("EaseOut", 2.5f, 10, 2.8125f)]
    [InlineData("Teleport", 0, 1, 5f)]
    [InlineData("Teleport", 1, 2, null)]
    [InlineData("Shake", 0, 1, -5f)]
    [InlineData("Shake", 1, 2, 10f)]
    [InlineData("Shake", 9, 10, null)]
    public void A_motion_of_an_act_moves_by_what_its_frames_cover_and_is_known_by_its_exact_name(
        string type,
        float from,
        float to,
        float? way
    )
    {
        var el = Xml.Parse($"""<Motion Type="{type}" Move="0,0,5" Duration="10"/>""", out _).DocumentElement!;
        // The range is clipped to the duration: Linear from 9 to 12 covers one frame of ten, 5 /
        // 10 = 0.5. EaseOut up to 2.5 gives 5 * (1 - 0.75²) = 2.1875, and the rest of the way is
        // 2.8125. Teleport covers the whole 5 in the first frame. Shake goes to -5 and then by 10
        // to +5. A null in the row means that the call returns false and the delta stays zero.
        Assert.Equal(way != null, PlayerStateActMotionCreator.Parse(el)!.calcDeltaMove(from, to, out var delta));
        Assert.Equal(way ?? 0, delta.Z, 0.0001f);
        Assert.Null(PlayerStateActMotionCreator.CreateMotionByType(type.ToLowerInvariant()));
    }
}
