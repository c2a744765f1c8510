/*
 * Tests what happens around the flight of a projectile: timed triggers and windows, changes of
 * state, children, hits, shakes and effects. The states are written as text, fired through
 * ShootRange and stepped by frames. Scripts report through one shared Lua variable: Say writes a
 * call into a state, Shot.Say appends its text to said, and Said reads and empties it, so a check
 * sees only what was said since the last one. Entries for frame 0 already run inside Fire, before
 * any Step.
 */
namespace Orvel.Tests;

/// <summary>What projectiles do in their states and clusters.</summary>
public sealed class ShootStateTests : ShootRange
{
    const string Long = """<Motion type="teleport" frame="999"/>""";

    public ShootStateTests() =>
        Lua(
            """
            said = ""
            Shot = {}
            function Shot.Say(shoot, fps, interval) said = said .. (fps and fps:GetS("t") or "?") .. (interval and string.format("%.2f", interval) or "") .. " " end
            """
        );

    static string Say(string text) => $"""<ScriptCall function="Shot.Say" params="t={text}"/>""";

    static string Said() => ((string)Lua("local all = said said = '' return all")!).Trim();

    [Fact]
    public void Triggers_and_windows_count_frames_of_the_state_which_a_hit_slows()
    {
        var shoot = Fire(
            $"""
            <State id="1">{Long}<HitLag DurationFrame="5" TimeScale="0.2"/>
              <TimeTrigger frame="0">{Say("now")}</TimeTrigger><TimeTrigger frame="10">{Say(
                "ten"
            )}</TimeTrigger><TimeTrigger frame="10.5">{Say("later")}</TimeTrigger>
              <ForceField TimeRange="3,4"/><RepeatScriptCall Interval="0.11" function="Shot.Say" params="t=again"/></State>
            """
        );
        Assert.Equal("now", Said());
        Step(1, 2.5f);
        Assert.Empty(fight.mForceFieldMgr!.lstFF);
        Step(1, 2); // over the whole window
        Assert.Single(fight.mForceFieldMgr.lstFF);
        Step(1, 0.5f);
        Assert.Equal("", Said());
        Step(2, 2.5f);
        Assert.Equal((10f, "again0.11 ten"), (shoot.fCurFrame, Said()));

        // The hit starts a lag of 5 frames at a fifth of the speed. The lag itself runs in
        // unslowed frames: two steps of 2.5 use it up and add 0.5 each, and the third adds its
        // full 2.5.
        shoot.PostProcHitPlayer(victim);
        float[] frames =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(_ =>
                {
                    Step(1, 2.5f);
                    return shoot.fCurFrame;
                }),
        ];
        Assert.Equal([10.5f, 11, 13.5f], frames);
        // The repeated call does not slow down with the state. Its third call is due at 0.33 s, or
        // 16.5 frames: 17.5 have passed since the start, but the state has counted only 13.5.
        Assert.Equal("later again0.11 again0.11", Said());
    }

    [Fact]
    public void A_new_state_of_a_projectile_begins_with_its_own_target_frames_and_hits()
    {
        var shoot = Fire(
            $"""
            <State id="7"><Motion type="line"><pt pos="0,0,2" f="2"/></Motion><TimeEnd><Action type="state" id="8"/></TimeEnd></State>
            <State id="8"><Target type="owner" offset="0,1,0"/>{Long}<TimeTrigger frame="1"><Action type="destroy"/></TimeTrigger><TimeTrigger frame="2"><Action type="state" id="99"/></TimeTrigger></State>
            """,
            victim,
            archer
        );
        shoot.AddBlackListPlayer(victim);
        Assert.Equal((7, victim), (shoot.GetState(), shoot.GetTarget()));
        Step(2);
        Assert.Equal(8, shoot.GetState());
        Assert.Equal(0f, shoot.fCurFrame);
        Assert.Equal(archer, shoot.GetTarget());
        Assert.Equal(0, shoot.mHitHist.GetHitCount());
        Near(archer.GetPos() + Vector3.UnitY, shoot.GetPos());
        Step();
        Assert.False(shoot.bWaitDestroy); // "destroy" does nothing in a TimeTrigger
        // Frame 2 asks for a state that is not defined: the state becomes -1 now, and the
        // projectile ends in the step after.
        Step();
        Assert.Equal(-1, shoot.GetState());
        Step();
        Assert.True(shoot.bWaitDestroy);
    }

    [Theory, MemberData(nameof(FrameRates))]
    public void Triggers_and_windows_at_the_borders_of_a_state_act_once_at_any_frame_rate(int rate)
    {
        const string probe = """dir="0,-1,0" dist="2" """;
        var shoot = Fire(
            $"""
            <State id="1"><Motion type="line"><pt pos="0,0,1" f="10"/></Motion>
              <AttackBox TimeRange="0,1"><Box HitPro="1" Min="-1,-1,-1" Max="1,1,9"/></AttackBox>
              <ForceField TimeRange="0,1"/><ForceField/>
              <Raycast TimeRange="0,1" {probe}>{Say("ground")}</Raycast>
              <TimeTrigger frame="10">{Say(
                "last"
            )}</TimeTrigger><TimeEnd><Action type="state" id="2"/></TimeEnd></State>
            <State id="2">{Long}<TimeTrigger frame="0">{Say("next")}</TimeTrigger></State>
            """,
            null,
            archer
        );
        float life = victim.GetHP();
        // One step is 50 / rate frames. At a rate of 100 that is half a frame, so the window from
        // 0 to 1 takes several steps; at 20 it is 2.5 frames, and one step jumps over the window.
        // Neither may hit twice or miss.
        Step(1, 50f / rate);
        Assert.Equal((1, 1), (shoot.mHitHist.GetHitCount(), fight.mForceFieldMgr!.lstFF.Count));
        Assert.True(victim.GetHP() < life);
        Step(rate, 50f / rate);
        // One more second carries the flight past frame 10. The trigger on that last frame must
        // still speak before TimeEnd changes the state, and the ray only once, however many steps
        // its window takes.
        Assert.Equal("ground last next", Said());
        Assert.Single(fight.mForceFieldMgr.lstFF);
    }

    /// <summary>
    /// Nothing is stepped here, as the outcome is settled inside Fire. A state without a motion
    /// lives on unless its MotionFail holds a destroy, and in the last row that destroy counts even
    /// behind a change to state 2.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("""<State id="1"/>""", false)]
    [InlineData("""<State id="1"><MotionFail/></State>""", false)]
    [InlineData("""<State id="1"><MotionFail><Action type="destroy"/></MotionFail></State>""", true)]
    [InlineData(
        """<State id="1"><MotionFail><Action type="state" id="2"/><Action type="destroy"/></MotionFail></State><State id="2"/>""",
        true
    )]
    public void A_projectile_without_a_state_ends_and_one_without_a_motion_only_if_MotionFail_ends_it(
        string states,
        bool ends
    ) => Assert.Equal(ends, Fire(states).bWaitDestroy);

    [Fact]
    public void A_change_of_state_during_an_entry_skips_the_rest_of_that_entry()
    {
        var shoot = Fire(
            $"""
            <State id="1">{Long}<TimeTrigger frame="0">{Say(
                "1a"
            )}<Action type="state" id="2"/></TimeTrigger><TimeTrigger frame="0">{Say("1b")}</TimeTrigger></State>
            <State id="2">{Long}<TimeTrigger frame="0">{Say("2a")}</TimeTrigger><TimeTrigger frame="0">{Say(
                "2b"
            )}</TimeTrigger></State>
            """
        );
        // The change to state 2 runs the entries of that state at once, inside the trigger of
        // state 1. When control comes back, 1b belongs to a state that has been left, so it is not
        // said.
        Assert.Equal((2, "1a 2a 2b"), (shoot.GetState(), Said()));
    }

    [Theory]
    [InlineData(
        """<Shoot id="1"><State id="1"><MotionFail><Action type="state" id="1"/></MotionFail></State></Shoot>"""
    )]
    [InlineData(
        """<Shoot id="1"><State id="1"><TimeTrigger frame="0"><CreateShoot id="1"/><CreateShoot id="1"/><CreateShoot id="1"/></TimeTrigger></State></Shoot>"""
    )]
    [InlineData(
        """<Shoot id="1"><State id="1"><TimeTrigger frame="0.5"><CreateShoot id="1"/></TimeTrigger></State></Shoot>"""
    )]
    [InlineData(
        """<Shoot id="1"><State id="1"><TimeTrigger frame="0.5"><CreateShoot id="1"/><CreateShoot id="1"/></TimeTrigger></State></Shoot>"""
    )]
    public void Projectiles_that_set_each_other_off_in_a_circle_end(string shoots)
    {
        Define(shoots);
        Fire(1);
        // A child also moves in the step that makes it, so with a trigger at 0.5 it makes its own
        // child within the same frame, and so on. The chain has to be cut: at most 20 may remain,
        // with one line in the log for the whole circle.
        Step();
        Assert.InRange(Shoots.lstShoot.Count, 0, 20);
        Assert.Single(
            log.Errors.Concat(log.Warnings).Concat(log.Infos),
            static line => line.Contains("in a circle") || line.Contains("without end")
        );
    }

    [Fact]
    public void A_projectile_makes_others_which_move_in_the_same_step()
    {
        Define(
            $"""
            <Shoot id="1"><State id="1"><Motion type="line"><pt pos="0,0,9" f="9"/></Motion><TimeTrigger frame="1">
              <CreateShoot id="2" Offset="1,0,3" Dir="1,0,0"/><CreateShoot id="2" Offset="0,1,0" OffsetType="1"/><CreateShoot id="2" Offset="1,0,3" OffsetType="2"/><CreateShoot id="404"/>
            </TimeTrigger></State></Shoot>
            <Shoot id="2"><State id="1"><Motion type="line"><pt pos="0,0,9" f="9"/></Motion></State></Shoot>
            """
        );
        var parent = Shoots.Fire(
            1,
            new()
            {
                mPlayer = archer,
                vInitPos = default,
                vDir = Vector3.UnitX,
                fDamageScale = 3,
                compTarget = victim,
                mSkSS = default,
                fps = null,
            }
        )!;
        Step();
        Assert.Equal(4, Shoots.lstShoot.Count);
        // The parent looks along x; the children are one step further, each its own way.
        Vector3[] places = [new(4, 0, -2), new(1, 1, 1), new(4, 0, 1)];
        // The parent is at (1, 0, 0) when its trigger runs. The first child starts 3 ahead of it
        // and 1 to its right, at (4, 0, -1), and its Dir points to the right as well, so its step
        // leads to z = -2. The second starts one metre above the parent and flies along the
        // world's z.
        for (int i = 0; i < 3; i++)
        {
            var child = Shoots.lstShoot[i + 1];
            Near(places[i], child.GetPos());
            Assert.Equal(3f, child.mStartParam.fDamageScale);
            Assert.Equal(archer, child.Player);
            Assert.Equal(victim, child.GetTarget());
            Assert.Equal(i + 2, child.nUniqueIDByPlayer);
            Assert.Equal(victim.GetPos(), child.mStartParam.vTargetPos);
        }
        Assert.Equal(1, parent.nUniqueIDByPlayer);
        Assert.Equal(["CreateShoot: pro is null404"], log.Errors);
    }

    [Fact]
    public void The_owner_steers_a_projectile_until_its_raycast_meets_the_ground()
    {
        var shoot = Fire(
            """
            <State id="1"><Motion type="line" TurnToMove="1"><pt pos="0,-5,0" f="50"/></Motion><FreeMove TimeRange="0,3" SpeedMul="10,20"/>
              <Raycast TimeRange="0,99" dir="0,0,1" dist="0.45" doubledir="0" snaptohit="1"><Action type="destroy"/></Raycast></State>
            """,
            null,
            archer
        );
        (archer.mInput!.mfDirX, archer.mInput.mfDirZ) = (1, 0.5f);
        // The line sinks 0.1 a frame, from 1 to 0.5. The input adds 1 * 10 * 0.02 = 0.2 along x
        // and 0.5 * 20 * 0.02 = 0.2 along z in a frame, and the 0.4 below is two such frames.
        Step(5);
        Near(new(0.4f, 0.5f, 0.4f), shoot.GetPos());
        Assert.Equal(-Vector3.UnitY, shoot.GetDir());
        // The ray follows the projectile's own direction, which TurnToMove has turned downwards.
        // From 0.5 the ground was beyond its 0.45; from 0.4 it is met, and snaptohit puts the
        // projectile on it.
        Step();
        Assert.True(shoot.bWaitDestroy);
        Near(new(0.4f, 0, 0.4f), shoot.GetPos());
    }

    /// <summary>Some shakes are for one's own hero, for others, or for one's own team.</summary>
    [Theory]
    [InlineData(0, true, true)]
    [InlineData(1, false, false)]
    [InlineData(2, true, true)]
    [InlineData(3, false, true)]
    public void Without_its_owner_a_projectile_shakes_only_whom_it_may(int audience, bool ownerless, bool ofFriend)
    {
        fight.mBattleUserSelf.SetCurPlayer(archer);
        var friend = Fighter(3, 1);
        string state =
            $"""<State id="1">{Long}<TimeTrigger frame="1"><CamShake Dir="0,1,0" Duration="9" HideFromOther="{audience}"/></TimeTrigger></State>""";
        bool Shakes(PlayerObj? owner)
        {
            // Clears the shake of the shot before, whose duration of 9 could otherwise still
            // count.
            CamShakeMgr.Instance.fShakeDuration = 0;
            Fire(state, null, owner);
            // The owner goes before frame 1, so the trigger runs without one. With audience 3 the
            // friend's team must still be known by then, as only that shot may shake and not the
            // ownerless one.
            if (owner != null)
                Engine.DestroyNow(owner.Node);
            Step();
            return CamShakeMgr.Instance._GetCurMagnitute() > 0;
        }
        Assert.Equal((ownerless, ofFriend), (Shakes(null), Shakes(friend)));
    }

    /// <summary>Makes effects known whose templates have a scale of 3.</summary>
    static void LargeEffects(params string[] names)
    {
        foreach (string name in names)
            Effect(
                name,
                $$"""{ "name": "{{name}}", "scale": [3, 3, 3], "components": [ { "type": "EfObj", "fLifeSpan": 9 } ] }"""
            );
    }

    [Fact]
    public void The_effects_of_a_projectile_go_on_from_state_to_state_and_are_reused()
    {
        LargeEffects("fly", "glow");
        const string states =
            $"""<State id="1" effect="fly" scale="2">{Long}</State><State id="2" effect="glow" effect2="fly">{Long}</State><State id="3" effect="fly" EffectRestart="1">{Long}</State>""";
        var shoot = Fire(states);
        var fly = shoot.GetFlyEffectByName("fly")!;
        Assert.Equal((new Vector3(6), shoot.Node, true), (fly.Node.LocalScale, fly.Node.Parent, fly.Node.Active));
        shoot.mTimeCtrl.SetHitLag(1, 0.2f);
        engine.Step(0.1f);
        shoot.OnUpdateVisual(0.1f);
        Assert.Equal(0.02f, fly.fTimeEllaps, 4);

        // State 2 names fly as its second effect, so the same object stays. State 3 keeps it too,
        // but EffectRestart sets its time back to 0; glow is not named there, so it is switched
        // off and detached.
        shoot.ChangeState(2);
        Assert.Same(fly, shoot.GetFlyEffectByName("fly"));
        var glow = shoot.GetFlyEffectByName("glow")!;
        shoot.ChangeState(3);
        Assert.Null(shoot.GetFlyEffectByName("glow"));
        Assert.Equal(0f, shoot.GetFlyEffectByName("fly")!.fTimeEllaps);
        Assert.False(glow.Node.Active);
        Assert.Null(glow.Node.Parent);

        shoot.DeactivateWaitDestroy();
        Step();
        engine.Step(Frame);
        Assert.False(shoot.IsAlive());
        Assert.Same(fly, Fire(states).GetFlyEffectByName("fly"));
        // The template's 3 times the state's 2 is 6; a factor put on top of the size from the last
        // use would give 12.
        Assert.Equal(new(6), fly.Node.LocalScale);
    }

    sealed class Faulty : ShootMotion
    {
        public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove) =>
            throw new InvalidOperationException("broken");

        public override void Release() { }
    }

    [Fact]
    public void A_projectile_that_keeps_failing_ends_and_the_next_flies_on()
    {
        Define($"""<Shoot id="1"><State id="1">{Long}</State></Shoot>""");
        var (broken, next) = (Fire(1), Fire(1));
        // The broken one was fired first and so is stepped before the other. Its exception must
        // not keep the loop from reaching the next, which has to count all 5 frames, and the
        // repeated failure may be logged only once.
        broken.mMotion = new Faulty();
        for (int i = 0; i < 5; i++)
        {
            engine.Step(Frame);
            Step();
        }
        Assert.Equal([next], Shoots.lstShoot);
        Assert.Equal(5, next.fCurFrame);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void An_effect_that_a_projectile_has_scaled_has_its_own_size_when_it_is_reused()
    {
        LargeEffects("fly");
        var shoot = Fire($"""<State id="1" effect="fly" scale="2">{Long}</State>""");
        var fly = shoot.GetFlyEffectByName("fly")!.Node;
        Assert.Equal(new(6), fly.LocalScale);
        shoot.DeactivateWaitDestroy();
        Step();
        // This caller asks for the same effect without a state's scale, so the factor 2 must be
        // gone: 3, not 6.
        Assert.Same(fly, fight.SpawnPubEffect("fly", default, 0));
        Assert.Equal(new(3), fly.LocalScale);
    }
}
