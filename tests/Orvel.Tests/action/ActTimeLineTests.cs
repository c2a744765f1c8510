/*
 * Drives a single timeline by hand to check how it picks an act, moves through its parts, chooses
 * clip frames, and applies flags and attack boxes by frame range. Tests start an act with Play, or
 * with Start on a state's timeline, and advance it in steps whose sum is the frame reached. A step
 * may end a part, leap over a range or be held at a part's end, and these are the cases under
 * test.
 */
namespace Orvel.Tests;

public sealed class ActTimeLineTests : ActStage
{
    /// <summary>
    /// Act 201 is found in the base group and is used. No group has 202, so the default act 200 of
    /// state 20 steps in from the weapon group. State 21 has neither a requested nor a default act,
    /// so Start fails, and updates then report false too.
    /// </summary>
    [Fact]
    public void The_requested_act_is_preferred_to_the_default_one_of_its_state()
    {
        FillConfig(
            ("100", """<AnmType><Anm id="201"><SubAct AnmClip="asked" TimeRange="0,9"/></Anm></AnmType>"""),
            ("105", """<AnmType><Anm id="200"><SubAct AnmClip="default" TimeRange="0,9"/></Anm></AnmType>""")
        );
        states.mActConfGroupBase = PlayerActConfMgr.Instance.GetActGroup(100);
        states.mActConfGroupWeapon = PlayerActConfMgr.Instance.GetActGroup(105);
        states._CreateStates();
        var timeline = states.arStateList[20]!.mTimeLine;
        foreach (var (param, clip) in new[] { (201, "asked"), (202, "default") })
        {
            Assert.True(timeline.Start(new() { nState = 20, nStateParam = param }));
            Assert.Equal(clip, states.sCurAnmName);
        }
        Assert.False(timeline.Start(new() { nState = 21, nStateParam = 210 }));
        Assert.False(timeline.UpdateFrame(0.1f));
    }

    /// <summary>
    /// At half speed, part frame 4 shows clip frame 10 + 2 = 12, and 8 shows 14. Frame 9 would be
    /// 14.5 and loops round to 10.5. Clip b does not loop: 7 frames into its part it would be at 12
    /// and stays at its last frame, 8. The range of c runs backwards and yields 10.
    /// </summary>
    [Fact]
    public void Clips_follow_the_frame_of_their_part()
    {
        var timeline = Play(
            """
            <Anm id="100"><SubAct TimeRange="0,20" AnmClip="a" AnmFrame="10,14" AnmSpeed="0.5" AnmLoop="1"/>
              <SubAct TimeRange="20,30" AnmClip="b" AnmFrame="5,8"/><SubAct TimeRange="30,40" AnmClip="c" AnmFrame="30,10" AnmLoop="1"/></Anm>
            """
        );
        foreach (
            var (frames, clip, frame) in new[]
            {
                (4f, "a", 12f),
                (4, "a", 14),
                (1, "a", 10.5f),
                (11, "b", 5),
                (2, "b", 7),
                (5, "b", 8),
                (3, "c", 10),
            }
        )
        {
            Step(timeline, frames);
            Assert.Equal((clip, frame), (states.sCurAnmName, MathF.Round(states.fCurAnmFrame, 3)));
        }
    }

    /// <summary>
    /// The first part is stretched to the hurt freeze, the second is held at its end, and the turn
    /// at 15 shows that the second was played.
    /// </summary>
    const string HurtAct =
        """<Anm id="300"><SubAct TimeRange="0,10" HurtSlow="1"/><SubAct TimeRange="10,20" StopOnEnd="0"/><SetFace frame="15" face="90"/></Anm>""";

    [Fact]
    public void A_hurt_part_lasts_as_long_as_the_freeze_and_a_held_one_stays_at_its_end()
    {
        var timeline = Play(HurtAct, ePlayerState.hurtback, new() { fHurtFreezeFrame = 40 });
        Step(timeline, 20);
        Assert.Equal(5, timeline.fCurFrame, 3); // half of the part after half of the freeze
        // 41 frames in all, just past the freeze of 40. The 24 that follow are more than the
        // second part has, so it is held at 20.
        Step(timeline, 21);
        Assert.Equal(1, timeline.nSubActIndex);
        for (int i = 0; i < 3; i++)
            Step(timeline, 8);
        Assert.Equal((1, 20f), (timeline.nSubActIndex, timeline.fCurFrame));
    }

    /// <summary>
    /// One step already lands in the second part, though before its turn at 15; six more pass it.
    /// </summary>
    [Fact]
    public void Without_a_freeze_the_hurt_part_is_skipped()
    {
        var timeline = Play(HurtAct, ePlayerState.hurtback);
        Step(timeline, 1);
        Assert.Equal((1, 0f), (timeline.nSubActIndex, player.GetFace()));
        Step(timeline, 6);
        Assert.Equal(90, player.GetFace());
    }

    /// <summary>
    /// The first turn comes after 15 steps, and each repeat of the last part takes 10 more: 15, 25
    /// and 35. The fourth would need 45 steps, so 44 give 30 degrees.
    /// </summary>
    [Fact]
    public void Events_come_again_with_each_round_of_their_part()
    {
        var timeline = Play(
            $"""<Anm id="120"><SubAct TimeRange="0,10"/><SubAct TimeRange="10,20"/>{Turn}</Anm>""",
            ePlayerState.movefast
        );
        for (int i = 0; i < 44; i++) // the state repeats the last part of its act
            Step(timeline, 1);
        Assert.Equal(30, player.GetFace()); // three rounds
    }

    /// <summary>
    /// Adds to the face, so the face tells how often the event came.
    /// </summary>
    const string Turn = """<SetFace frame="15" face="10" delta="1"/>""";

    /// <summary>
    /// Landing jumps to frame 10, and 8 more frames pass the turn at 15. Each run must add its own
    /// 10 degrees.
    /// </summary>
    [Fact]
    public void Events_after_a_landing_come_again_each_time_the_act_is_started()
    {
        var timeline = Play(
            $"""<Anm id="310"><SubAct TimeRange="0,10" StopOnGround="1"/><SubAct TimeRange="10,20"/>{Turn}</Anm>""",
            ePlayerState.hurtfly
        );
        for (int run = 1; run <= 2; run++)
        {
            timeline.ForceStart();
            timeline.NotifyHitGround(null, default, out _, out _);
            Step(timeline, 8);
            Assert.Equal(run * 10, player.GetFace());
        }
    }

    [Fact]
    public void Landing_ends_the_fall_and_may_bounce()
    {
        var timeline = Play(
            """
            <Anm id="310"><SubAct TimeRange="0,50" MoveMode="fall" StopOnEnd="0" StopOnGround="1"/>
              <SubAct TimeRange="50,60"><Bounce SpeedYThreshold="4" BounceY="1" BounceYInherit="0.5" BounceYInheritMax="3" BounceXInherit="0.5"/></SubAct></Anm>
            """,
            ePlayerState.hurtfly
        );
        // Falling at 8 is above the threshold of 4. Half of it is 4, which BounceYInheritMax cuts
        // to 3.
        timeline.NotifyHitGround(null, new(2, -8, 0), out bool up, out var speed);
        // Half of the speed along the ground, and no more than 3 upwards.
        Assert.Equal((true, new Vector3(1, 3, 0), 1), (up, speed, timeline.nSubActIndex));
        // The second part is under way and has no StopOnGround, so another landing gives no
        // bounce.
        timeline.NotifyHitGround(null, new(2, -8, 0), out up, out _);
        Assert.False(up);
    }

    /// <summary>
    /// There are two slots for hidden parts, so c finds none while a and b hold them. Hiding the
    /// body empties both from frame 10. At frame 21 that is over and so is b, which ended at 15,
    /// and c takes the second slot.
    /// </summary>
    [Fact]
    public void The_flags_that_an_act_gives_its_character_last_as_long_as_their_frames()
    {
        var timeline = Play(
            """
            <Anm id="100"><SubAct TimeRange="0,50"/>
              <HideBody TimeRange="10,20" HideEffect="1"/><HidePart TimeRange="0,50" part="a"/><HidePart TimeRange="0,15" part="b"/><HidePart TimeRange="0,50" part="c"/>
              <Invincipal TimeRange="10,20"/><Bati TimeRange="10,20" Level="3"/><Bati TimeRange="10,20" Level="4"/>
              <Wing TimeRange="10,20" State="1"/><Wing TimeRange="10,20" State="2"/><DynBone TimeRange="10,20" EnableSimulation="0"/>
              <ChangeShadow TimeRange="10,20" Show="0"/><HitBox TimeRange="10,20" HitPro="7"/></Anm>
            """
        );
        var flags = states.mStateMgrBattleAttr;
        Assert.Equal(["a", "b"], flags.arHidePart);
        Step(timeline, 10);
        Assert.Equal([null, null], flags.arHidePart);
        Assert.True(flags.hidebody);
        Assert.True(flags.hideeffect);
        Assert.True(flags.invincipal);
        Assert.Equal(3, flags.bati); // the first of two
        Assert.Equal(2, flags.nWingState); // the last of two
        Assert.False(flags.dynbone_simulation);
        Assert.True(flags.noshadow);
        Assert.Equal(7, flags.mHitBoxOverride?.nHitProID);
        Step(timeline, 11);
        Assert.Equal(["a", "c"], flags.arHidePart);
        Assert.False(flags.hidebody);
        Assert.False(flags.invincipal);
        Assert.Equal(0, flags.bati);
        Assert.Equal(0, flags.nWingState);
        Assert.True(flags.dynbone_simulation);
        Assert.False(flags.noshadow);
        Assert.Null(flags.mHitBoxOverride);
    }

    /// <summary>
    /// The manager needs its player before DoStart. The boxes are returned so that tests can watch
    /// each slot.
    /// </summary>
    PlayerAttackBox[] Boxes()
    {
        player.mAttBoxMgr = player.Node.Add<PlayerAttackBoxMgr>();
        player.mAttBoxMgr.mPlayer = player;
        player.mAttBoxMgr.DoStart();
        return player.mAttBoxMgr.arAttBox;
    }

    /// <summary>
    /// The step to 15 passes the whole first box, yet it gets its slot and is live for that step.
    /// The third box has to wait, as both slots are taken. At 16 it replaces the first in slot 0,
    /// while slot 1 keeps its box; at 36 both are over.
    /// </summary>
    [Fact]
    public void An_attack_box_strikes_even_if_it_begins_and_ends_between_two_steps()
    {
        var boxes = Boxes();
        var timeline = Play(
            """
            <Anm id="100"><SubAct TimeRange="0,50"/><AttackBox TimeRange="8,12"/><AttackBox TimeRange="10,20"/><AttackBox TimeRange="11,30"><Box Min="0,0,0" Max="3,4,4"/></AttackBox></Anm>
            """
        );
        Step(timeline, 15);
        Assert.Equal([true, true], boxes.Select(box => box.bEnableCol));
        var kept = boxes[1].mConf;
        Step(timeline, 1);
        Assert.Equal((kept, 5f), (boxes[1].mConf, boxes[0].fRadius2DCached)); // the corner is 3 and 4 away
        Step(timeline, 20);
        Assert.Equal([false, false], boxes.Select(box => box.bEnableCol));
    }

    /// <summary>
    /// The second part is held at its end, 25. The first case reaches frame 23, inside the box,
    /// which then ends at 24 as usual. The second would reach 28 in one step, the third in steps of
    /// 2 from 25, but held at 25 neither may start a box that begins at 26.
    /// </summary>
    [Theory]
    [InlineData(5, 0.8f, "21,24", true)] // the long step has begun this box: it stays live, or it would strike twice
    [InlineData(10, 0.8f, "26,30", false)]
    [InlineData(2, 2, "26,30", false)] // each step reaches beyond the end
    public void A_part_that_waits_at_its_end_does_not_begin_the_attack_box_of_the_next(
        float longStep,
        float step,
        string frames,
        bool goesOn
    )
    {
        var box = Boxes()[0];
        var timeline = Play(
            $"""
            <Anm id="100">
              <SubAct TimeRange="0,20"/><SubAct TimeRange="20,25" StopOnEnd="0"/><SubAct TimeRange="25,40"/>
              <AttackBox TimeRange="{frames}"/>
            </Anm>
            """
        );
        Step(timeline, 18);
        Step(timeline, longStep);
        Step(timeline, 0.5f);
        Assert.Equal((1, goesOn), (timeline.nSubActIndex, box.bEnableCol));
        for (int i = 0; i < 8; i++)
            Step(timeline, step);
        Assert.Equal((1, false), (timeline.nSubActIndex, box.bEnableCol));
    }
}
