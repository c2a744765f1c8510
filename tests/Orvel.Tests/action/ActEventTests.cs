/*
 * Checks when the events written inside an act take effect, and that playing them allocates
 * nothing. A test hands act text to Play or Attack, moves the returned timeline with Step, then
 * reads the character, the state manager or a Lua global. Play starts the timeline without telling
 * the state manager, so the current state reads 0 until a switch to act 100 makes it stand. Steps
 * add up, so their sizes decide which frame ranges a test enters.
 */
using Vorn.Tests;

namespace Orvel.Tests;

public sealed class ActEventTests : ActStage
{
    const string Idle = """<Anm id="100"><SubAct TimeRange="0,50" AnmClip="idle" AnmLoop="1"/></Anm>""";

    sealed class Buttons : PlayerInput
    {
        /// <summary>
        /// Starts at 0, so an act that asks for Key 1 sees no press until a test sets it.
        /// </summary>
        public int Down;

        public override bool AttackKeyDown(int skindex) => skindex == Down;
    }

    PlayerActTimeLine Attack(string events) =>
        Play(Idle + $"""<Anm id="200"><SubAct TimeRange="0,30"/>{events}</Anm>""", ePlayerState.skill0);

    /// <summary>
    /// On the first run the press is first seen at frame 12, outside 5 to 10, so frame 21 brings no
    /// switch. On the second it is seen at frame 6 and released, yet still counts at frame 21,
    /// inside 20 to 25.
    /// </summary>
    [Fact]
    public void An_act_switches_to_another_if_its_button_was_pressed_in_time()
    {
        var input = new Buttons();
        player.mInput = input;
        var timeline = Attack(
            """<StateSwitch TimeRange="20,25" DestStateParam="100"><Input Key="1" KeyState="1" InputTimeRange="5,10"/></StateSwitch>"""
        );
        Step(timeline, 6);
        input.Down = 1;
        Step(timeline, 6);
        Step(timeline, 9);
        Assert.Equal(0, states.GetCurState());
        timeline.ForceStart();
        Step(timeline, 6);
        input.Down = 0;
        Step(timeline, 10);
        Step(timeline, 5);
        Assert.Equal((int)ePlayerState.stand, states.GetCurState());
    }

    /// <summary>
    /// Frame 12 lies in the switch range, but without a hit the state stays 0. Set back to 7, the
    /// timeline takes a hit inside 5 to 9 and switches on reaching 12 again, though button 1 is not
    /// pressed.
    /// </summary>
    [Fact]
    public void An_act_switches_to_another_after_a_hit_within_the_right_frames()
    {
        player.mInput = new Buttons();
        var timeline = Attack(
            """<StateSwitch TimeRange="10,25" DestStateParam="100"><Input Key="1" InputTimeRange="0,25"/><Hit TimeRange="5,9"/></StateSwitch>"""
        );
        Step(timeline, 12);
        Assert.Equal(0, states.GetCurState());
        timeline.fCurFrame = 7;
        timeline.NotifyHit(new() { plTarget = player });
        Step(timeline, 5);
        Assert.Equal((int)ePlayerState.stand, states.GetCurState());
    }

    /// <summary>
    /// The steps reach frames 10, 10, 11 and 16; the step of 0 must not add a second a. Leaving for
    /// act 100 rules out the exit whose NoDestState names it, so x stays out.
    /// </summary>
    [Fact]
    public void Scripts_are_called_once_as_their_frame_goes_by()
    {
        ScriptMgr.Instance.ScriptDoString(
            "calls = '' RolePubAct = { Note = function(pl, fps) calls = calls .. fps:GetS('n') end }",
            out _
        );
        var timeline = Attack(
            """
            <ScriptCall frame="10" module="pub" function="Note" params="n=a"/><ScriptCall frame="12" module="pub" function="Note" params="n=b"/>
            <ExitConf TimeRange="0,20" NoDestState="100"><ScriptCall module="pub" function="Note" params="n=x"/></ExitConf>
            <ExitConf TimeRange="0,20"><ScriptCall module="pub" function="Note" params="n=c"/></ExitConf>
            """
        );
        foreach (float frames in new[] { 10f, 0, 1, 5 })
            Step(timeline, frames);
        timeline.OnOwnerStateExit(new() { nStateParam = 100 });
        ScriptMgr.Instance.ScriptDoString("return calls", out object? calls);
        Assert.Equal("abc", calls);
    }

    [Fact]
    public void An_act_that_a_ustate_has_started_is_not_left_by_a_switch_of_the_act_before()
    {
        FillConfig(
            (
                "Ustate",
                """<Root><Ustate id="3"><ScriptCall><Start module="pub" call="Trip"/></ScriptCall></Ustate></Root>"""
            )
        );
        UstateConfigMgr.Instance.ReloadConf();
        ScriptMgr.Instance.ScriptDoString(
            "UstatePub = { Trip = function(us) us.mPlayer.mStateMgr:SetStateByParam(300) end }",
            out _
        );
        var timeline = Play(
            Idle
                + """<Anm id="300"><SubAct TimeRange="0,9"/></Anm><Anm id="200"><SubAct TimeRange="0,30"/><Ustate frame="5" id="3"/><StateSwitch TimeRange="5,9" DestStateParam="100"/></Anm>""",
            ePlayerState.skill0
        );
        // Unlike Play, this puts the state manager itself into act 200. The step to 6 then passes
        // both the ustate, whose script enters act 300, and the opening of the switch to 100; act
        // 300 must stand.
        states.SetStateByParam(200);
        Step(timeline, 6);
        Assert.Equal(300, states.GetCurActParam());
    }

    /// <summary>
    /// Frame 21 has passed the end of the first part, which turns the face by 180 and drops its
    /// fraction; frame 27 then adds -10 to 179.
    /// </summary>
    [Fact]
    public void An_act_turns_its_character_to_a_face_and_round_at_the_end_of_a_part()
    {
        var timeline = Play(
            """<Anm id="100"><SubAct TimeRange="0,20" EndTurn="1"/><SubAct TimeRange="20,30"/><SetFace frame="5" face="359.7"/><SetFace frame="25" face="-10" delta="1"/></Anm>"""
        );
        Step(timeline, 6);
        Assert.Equal(359.7f, player.GetFace());
        Step(timeline, 15);
        Assert.Equal(179, player.GetFace()); // the opposite of 359
        Step(timeline, 6);
        Assert.Equal(169, player.GetFace());
    }

    [Fact]
    public void Nothing_is_allocated_while_acts_play()
    {
        player.mInput = new Buttons();
        player.mBattleSkills = new(player);
        player.mAttBoxMgr = player.Node.Add<PlayerAttackBoxMgr>();
        player.mAttBoxMgr.mPlayer = player;
        player.mAttBoxMgr.DoStart();
        for (int slot = 1; slot < 6; slot++)
        {
            var detail = new SkillDetailConf { stage_timeout = 9 };
            (player.mBattleSkills.arSkillChain[slot] = new()).Init(
                player.mBattleSkills,
                new[]
                {
                    new SkillItem { skdetail = detail, skdetail_base = detail },
                },
                slot
            );
        }
        var timeline = Attack(
            """
            <StateSwitch TimeRange="29,30" DestStateParam="100"><Input Key="1" KeyState="1"/></StateSwitch>
            <AttackBox TimeRange="2,10"><Box Max="1,1,1"/></AttackBox><AttackBox TimeRange="5,20"><Box Max="1,1,1"/></AttackBox>
            <FreeMove TimeRange="0,30" SpeedMul="1"/><Invincipal TimeRange="0,9"/><HidePart TimeRange="0,9" part="a"/><RotateToTarget TimeRange="0,30" speed="9"/>
            <Ustate frame="5" id="3"/><SetFace frame="5" face="7"/><Wing TimeRange="0,9" State="1"/><HitBox TimeRange="0,9"/>
            """
        );
        long bytes = Steady.Bytes(() =>
        {
            // 28 updates of 0.02 seconds are 28 frames at 50 a second, past the start of the other
            // events but short of the switch at 29.
            for (int i = 0; i < 28; i++)
            {
                player.mActTiming!.Update(0.02f);
                timeline.UpdateFrame(player.mActTiming.DeltaTime);
                player.mBattleSkills.Update(0.02f);
            }
            // Restarting inside the measured code counts its allocations too, and a further round
            // would begin at the same frame.
            timeline.ForceStart();
        });
        Assert.Equal(0, bytes);
    }
}
