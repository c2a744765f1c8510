/*
 * Drives a hero's PlayerInput_Self with a simulated thumb on the battle joystick and reads back
 * the direction, key states and idle clock it derives. The constructor binds one input to one
 * hero, and Thumb then plays a single frame: it writes the touch, steps the engine and updates the
 * input. Key presses are spread over several frames, so the tests depend on the exact number and
 * order of Thumb calls. The last two tests leave the thumb out and cover the move helper on a
 * plain PlayerInput and the conversion between screen and world directions.
 */
namespace Orvel.Tests;

public class InputTests : Fight
{
    const int Attack = 1;
    const int Dodge = 7;
    readonly PlayerObj hero;
    readonly PlayerInput_Self input;

    public InputTests()
    {
        hero = Hero();
        hero.mInput = input = new(hero);
    }

    /// <summary>Plays a frame in which the thumb is this far from where it went down; null if it is up.</summary>
    void Thumb(float? x, float y = 0, int steps = 1)
    {
        var touch = fight.mUIBattle!.mJs5!.mTouch1!;
        touch.bPressing = x != null;
        touch.vDragAccumulate = new(x ?? 0, y);
        // Normalizing a zero vector gives NaN, so a thumb that has not moved gets a zero direction
        // instead.
        touch.vCurDrag = touch.vDragAccumulate == default ? default : Vector2.Normalize(touch.vDragAccumulate);
        engine.Step(Frame);
        // Splits the frame's time over the updates, so the input sees the same touch several times
        // but still only one Frame of time in total.
        for (int i = 0; i < steps; i++)
            input.DoUpdate(Frame / steps);
    }

    [Fact]
    public void Steering_from_outside_counts_from_the_next_step_on_and_the_joystick_overrides_it()
    {
        input.SteerTo(new(5, 0));
        Assert.False(input.HaveDirInput());
        input.DoUpdate(Frame);
        // The outer direction (5, 0) comes out with length 1. Lifting the thumb further down
        // brings this direction back without a second SteerTo.
        Assert.Equal(new Vector2(1, 0), input.GetDirInput());
        Thumb(0, 200);
        Assert.Equal(new Vector2(0, 1), input.GetDirInput());
        Thumb(null);
        Assert.Equal(new Vector2(1, 0), input.GetDirInput());
        input.SteerTo(default);
        input.DoUpdate(Frame);
        Assert.False(input.HaveDirInput());
    }

    [Fact]
    public void A_flick_dodges_for_a_moment_the_way_it_went()
    {
        // The thumb goes down at 0 and is still moving when it lifts: the last frame adds 60. The
        // drag reported for the dodge is the whole way of 140, not that last piece.
        foreach (float x in (float[])[0, 40, 80, 140])
            Thumb(x);
        Assert.False(input.AttackKeyDown(Dodge));
        Thumb(null);
        Assert.True(input.AttackKeyJustPressed(Dodge));
        Assert.Equal(new Vector2(140, 0), input.GetAttackDrag(Dodge));
        // The key stays down for the frame of the release and four more, but counts as just
        // pressed only in the first. The next frame reports the release.
        for (int i = 0; i < 4; i++)
        {
            Thumb(null);
            Assert.Equal((true, false), (input.AttackKeyDown(Dodge), input.AttackKeyJustPressed(Dodge)));
        }
        Thumb(null);
        Assert.True(input.AttackKeyJustReleased(Dodge));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_flick_may_slow_down_at_its_end_however_many_steps_a_frame_has(int steps)
    {
        // The frames add 70, 70 and 5, so a flick must not be judged by its last frame alone. With
        // three steps a frame, two of three updates see no movement at all, which must not look
        // like a thumb at rest.
        foreach (float x in (float[])[0, 70, 140, 145])
            Thumb(x, 0, steps);
        Thumb(null, 0, steps);
        Assert.True(input.AttackKeyDown(Dodge));
    }

    [Theory]
    [InlineData(new float[] { 0, 25, 50 })] // too short
    [InlineData(new float[] { 0, 100, 200, 200, 200, 200, 200, 200, 200 })] // came to rest first
    public void A_short_drag_or_one_that_came_to_rest_does_not_dodge(float[] way)
    {
        foreach (float x in way)
            Thumb(x);
        Thumb(null);
        Assert.False(input.AttackKeyDown(Dodge));
    }

    [Fact]
    public void A_tap_attacks_and_resets_the_idle_clock_but_not_while_the_screen_is_ignored()
    {
        Thumb(null);
        Thumb(null);
        Assert.Equal(2 * Frame, input.fUIInputIdleTime, 4);
        // A small value here is taken for a fresh tap. Setting it to 999 below removes the tap, so
        // the attack key that is still down there stems from the first one, and the idle clock
        // runs on although the thumb is at 100.
        fight.mUIBattle!.mJs5!.fLastTapEllaps = 0.1f;
        Thumb(null);
        Assert.True(input.AttackKeyJustPressed(Attack));
        Assert.Equal(0, input.fUIInputIdleTime);

        fight.mUIBattle.mJs5.fLastTapEllaps = 999;
        input.bEnableUIInput = false;
        Thumb(100);
        Assert.Equal((Frame, true), (input.fUIInputIdleTime, input.AttackKeyDown(Attack)));
        Assert.False(input.HaveDirInput());
    }

    [Fact]
    public void While_the_battle_is_held_buttons_are_ignored_and_a_helper_goes_on_steering()
    {
        Thumb(100);
        // The hold lasts 10, far longer than the test, so the key can only go up because the
        // battle is held and not because its time ran out.
        input.SetTempHoldKey(3, 10, default);
        Thumb(100);
        Assert.True(input.AttackKeyDown(3));
        PlayerInputHelper_Move.BeginHelpMove(input, 0, 50);
        fight.mHoldBattleLogic = true;
        Thumb(100);
        Assert.False(input.AttackKeyDown(3));
        // The thumb still pulls along X while the helper's goal lies along Z, so a Z of 1 shows
        // that the helper's direction wins.
        Assert.Equal(1, input.mfDirZ, 4);
        Assert.Equal(0, input.fUIInputIdleTime);
    }

    [Fact]
    public void A_hero_who_loses_the_control_forgets_the_key_that_was_held_for_a_moment()
    {
        input.SetTempHoldKey(Dodge, 10, default);
        hero.OnCtrlFocusChange(false, null);
        hero.OnCtrlFocusChange(true, null);
        Thumb(null);
        Assert.False(input.AttackKeyDown(Dodge));
    }

    [Fact]
    public void A_helper_walks_the_character_to_a_place_and_can_be_sent_on()
    {
        var plain = new PlayerInput(hero);
        hero.mInput = plain;
        var helper = PlayerInputHelper_Move.BeginHelpMove(plain, 3, 0);
        Step(2, hero);
        Assert.Equal(3, hero.GetPos().X, 0.4f);
        Assert.False(helper.bActive);
        Assert.False(plain.HaveDirInput());
        // A second call reuses the helper that has already arrived and makes it active again, so
        // whoever kept the first reference sees it move on to the new place.
        Assert.Same(helper, PlayerInputHelper_Move.BeginHelpMove(plain, 0, 3));
        Assert.True(helper.bActive);
        plain.RemoveHelper();
        Assert.Null(plain.mHelper);
    }

    [Fact]
    public void Drags_turn_with_the_camera_there_and_back()
    {
        var director = new Node("cameras").Add<MainCamDirector>();
        fight.mGameScene!.mMainCamDirector = director;
        // The camera looks along world X (yaw 90) and 40 degrees down. Dragging up therefore maps
        // to X with length cos 40°, about 0.77: the result is not stretched back to length 1, and
        // the way back has to undo that.
        var camera = new Node("camera") { Euler = new(40, 90, 0) }.Add<Camera>();
        director.arCamCached = [camera];
        var way = PlayerInput_Self.UIDir2WorldDir(new(0, 1));
        Assert.Equal(
            (MathF.Cos(40 * MathF.PI / 180), 0),
            (way.X, way.Y),
            (a, b) => MathF.Abs(a.X - b.Item1) < 1e-4f && MathF.Abs(a.Y - b.Item2) < 1e-4f
        );
        Assert.Equal(
            new Vector2(1, 0),
            PlayerInput_Self.WorldDir2UIDir(PlayerInput_Self.UIDir2WorldDir(new(1, 0))),
            (a, b) => Vector2.Distance(a, b) < 1e-4f
        );
    }
}
