/*
 * Plays a character's skill slots with simulated buttons and checks when stages start, how long
 * they last and cool down, and which press counts for what. Slot puts a chain of stages into the
 * manager; Run steps the timing and the slots 20 times a second, and Fight steps the acts as well,
 * ahead of the slots. Slots and buttons share their numbers, so Run(0.05f, 2) presses the button
 * of slot 2 for one step. The class listens to the manager and writes down its events in told.
 */
using Status = Orvel.PlayerSkillChain.eChainStatus;

namespace Orvel.Tests;

public sealed class SkillTests : ActStage, PlayerBattleSkillMgr.Listener
{
    sealed class Buttons : PlayerInput
    {
        /// <summary>
        /// The button that is down in this step, with 0 for none. DownBefore is that of the step
        /// before; only where the two differ is a press new, so two calls of Run with the same
        /// button make one long press.
        /// </summary>
        public int Down;
        public int DownBefore;

        /// <summary>Another button that was pressed before, and is still down; 0 for none.</summary>
        public int Held;

        public override bool AttackKeyDown(int skindex) => skindex == Down || skindex == Held;

        /// <summary>
        /// Held is left out here: that button is down but never newly pressed.
        /// </summary>
        public override bool AttackKeyJustPressed(int skindex) => skindex == Down && skindex != DownBefore;
    }

    readonly Buttons input = new();
    readonly PlayerBattleSkillMgr skills;
    /// <summary>
    /// The events in the order in which the manager tells them. The slot is not noted.
    /// </summary>
    readonly List<string> told = [];

    public SkillTests()
    {
        player.mInput = input;
        player.mBattleSkills = skills = new(player);
        skills.AddListener(this);
        player.mAttr!.OverrideBattleAttr(new() { hp = 100 });
    }

    void PlayerBattleSkillMgr.Listener.OnSkillStart(PlayerSkillChain chain, SkillItem skill) => told.Add("start");

    void PlayerBattleSkillMgr.Listener.OnSkillTimeOutReset(PlayerSkillChain chain, SkillItem skill) =>
        told.Add("reset");

    void PlayerBattleSkillMgr.Listener.OnSkillTimeOutLasting(PlayerSkillChain chain, SkillItem skill) =>
        told.Add("lasting");

    void PlayerBattleSkillMgr.Listener.OnSkillCDBegin(PlayerSkillChain chain) => told.Add("cooling");

    void PlayerBattleSkillMgr.Listener.OnSkillCDOver(PlayerSkillChain chain) => told.Add("ready");

    /// <summary>
    /// Replaces whatever chain the slot had. The same detail may be given several times for equal
    /// stages, as each gets its own SkillItem.
    /// </summary>
    PlayerSkillChain Slot(int slot, params SkillDetailConf[] stages)
    {
        var chain = skills.arSkillChain[slot] = new();
        chain.Init(
            skills,
            Array.ConvertAll(
                stages,
                detail => new SkillItem
                {
                    idx = detail.idx,
                    skdetail = detail,
                    skdetail_base = detail,
                }
            ),
            slot
        );
        return chain;
    }

    static Status StatusOf(PlayerSkillChain chain) => (Status)chain.mStatus;

    void Run(float seconds, int button = 0)
    {
        input.Down = button;
        // Rounding keeps the number of steps right: a float product a little above 3 would
        // otherwise run a fourth step.
        for (int i = 0; i < MathF.Round(seconds * 20); i++)
        {
            player.mActTiming!.Update(0.05f);
            foreach (var chain in skills.arSkillChain)
                chain?.CheckInputSucc(player); // scripts may call it at any time: it changes nothing
            skills.Update(0.05f);
            // This is set at the end of a step, so a press is new for one step only. A call that
            // runs no step leaves it alone.
            input.DownBefore = button;
        }
    }

    [Fact]
    public void A_skill_of_one_stage_cools_down_from_its_start_and_is_ready_again()
    {
        var chain = Slot(2, new SkillDetailConf { cd_timeout = 8 });
        int startsBefore = skills.nSkillStartIdGen;
        Run(0.05f, 2);
        Assert.Equal(Status.cd, StatusOf(chain));
        Assert.Equal((8f, 8f), (chain.fCoolDownRemain, chain.fCoolDownTotal));
        Assert.Equal(startsBefore + 1, chain.nStartIdGen);
        // A positive amount shortens the cooldown: 8 - 5 leaves 3 seconds, which the next 3.1 use
        // up.
        chain.ChangeChainCoolDownBy(5);
        Run(3.1f);
        Assert.Equal((Status.idle, 0f), (StatusOf(chain), chain.fCoolDownRemain));
        // Nothing is left to shorten, so the rest stays 0 and does not turn negative.
        chain.ChangeChainCoolDownBy(5);
        Assert.Equal(0, chain.fCoolDownRemain);
        // With only one stage the cooldown begins with the start itself and is told even before
        // it.
        Assert.Equal(["cooling", "start", "ready"], told);
        skills.RenewSkillChain(2);
        Run(0.05f);
        Assert.Equal("ready", told[^1]);
    }

    [Fact]
    public void A_press_counts_a_little_early_and_a_late_one_not_at_all()
    {
        var stage = new SkillDetailConf
        {
            fixdur = 0.4f,
            preinputtime = 0.15f,
            stage_timeout = 1,
            cd_timeout = 3,
        };
        var chain = Slot(1, stage, stage, stage);
        Run(0.05f, 1);
        Run(0.2f, 1);
        // The time for an early press opens 0.4 - 0.15 = 0.25 seconds into the stage. The button
        // does not count yet here, and it does 0.1 later, but the stage only changes when the 0.4
        // are over.
        Assert.False(chain.CheckInputSucc(player));
        Run(0.1f, 1);
        Assert.True(chain.CheckInputSucc(player));
        Assert.Equal(0, chain.mCurStage);
        Run(0.15f, 1);
        Assert.Equal((1, Status.active), (chain.mCurStage, StatusOf(chain)));
        // The limit of 1 second runs from the start of the stage and not from the end of its 0.4,
        // so 1.1 seconds without a press are enough to end the chain.
        Run(1.1f);
        Assert.Equal((-1, Status.cd), (chain.mCurStage, StatusOf(chain)));
        Assert.Equal("reset", told[^1]);
    }

    /// <summary>Three equal blows on slot 1.</summary>
    PlayerSkillChain Blows()
    {
        // A press counts early from 0.5 - 0.25 = 0.25 seconds into a blow.
        var blow = new SkillDetailConf
        {
            fixdur = 0.5f,
            preinputtime = 0.25f,
            stage_timeout = 1,
        };
        return Slot(1, blow, blow, blow);
    }

    [Theory]
    [InlineData(0.05f, 0.3f, 0.05f, 1)]
    [InlineData(0.05f, 0.1f, 0.05f, 0)] // too early
    [InlineData(0.05f, 0.1f, 0.25f, 0)] // too early, though released in time
    [InlineData(0.4f, 0, 0, 0)] // the press that began the first blow
    public void A_quick_press_shortly_before_the_next_stage_begins_it(
        float firstPress,
        float pause,
        float secondPress,
        int stage
    )
    {
        var chain = Blows();
        Run(firstPress, 1);
        Run(pause);
        Run(secondPress, 1);
        Assert.Equal(0, chain.mCurStage);
        // Brings each case to 0.6 seconds in all, just past the 0.5 at which the next blow may
        // begin.
        Run(0.6f - firstPress - pause - secondPress);
        Assert.Equal(stage, chain.mCurStage);
        // The extra time shows that a press that did not count does not start a blow later on
        // either.
        Run(0.3f);
        Assert.Equal(stage, chain.mCurStage);
    }

    [Fact]
    public void A_quick_press_counts_also_in_the_step_in_which_the_time_runs_out()
    {
        PlayerSkillChain chain = Blows();
        // The pauses move the second press step by step across the end of the stage after 1
        // second. Before it the press begins the second blow, after it the first one again; either
        // way there must be exactly one start.
        for (float pause = 0.9f; pause < 1.2f; pause += 0.05f)
        {
            // Each round needs a slot that has not begun, and the steps after this one release the
            // button.
            skills.RenewSkillChain(1);
            Run(0.1f);
            Run(0.05f, 1);
            Run(pause);
            int before = told.Count(what => what == "start");
            Run(0.05f, 1);
            Run(0.1f);
            Assert.Equal(before + 1, told.Count(what => what == "start"));
        }
        Assert.InRange(chain.mCurStage, 0, 1);
    }

    [Fact]
    public void A_quick_press_counts_shortly_before_a_mute_is_over()
    {
        var chain = Blows();
        // After the press about 0.35 of the longer mute is left, more than the 0.25 for which a
        // press is kept, so it lapses. The mute of 0.2 ends in time, and the blow starts then.
        foreach (var (mute, stage) in new[] { (0.4f, -1), (0.2f, 0) })
        {
            chain.SetMute(2, mute);
            Run(0.05f, 1);
            Run(0.5f);
            Assert.Equal(stage, chain.mCurStage);
        }
    }

    [Fact]
    public void A_press_that_an_act_has_answered_asks_for_no_second_blow()
    {
        // As 0.3 is longer than 0.2, an early press is possible from the first moment of the blow.
        // The press that began it must therefore count as used, or it would ask for the second
        // blow, too.
        var blow = new SkillDetailConf
        {
            fixdur = 0.2f,
            preinputtime = 0.3f,
            stage_timeout = 1,
        };
        var chain = Slot(1, blow, blow, blow);
        input.Down = 1;
        skills.SkillChainStartSkill(chain); // as a switch of the act does, earlier in the same step
        // The slots see the button as newly pressed in this step, although the blow is already
        // under way.
        Run(0.05f, 1);
        Run(0.3f);
        Assert.Equal(0, chain.mCurStage);
        // Only a new press after the release begins the second blow.
        Run(0.05f, 1);
        Assert.Equal(1, chain.mCurStage);
    }

    /// <summary>
    /// Starts a first blow that a press can switch to another act. After 0.5 seconds its slot may go on to the second
    /// blow.
    /// </summary>
    PlayerSkillChain BlowWithWayOut(string input)
    {
        // The argument is put into the middle of the StateSwitch tag, so it has to bring the
        // remaining attributes, the closing bracket and any Input elements.
        Play(
            $"""
            <Anm id="100"><SubAct TimeRange="0,9"/></Anm>
            <Anm id="200"><SubAct TimeRange="0,90"/><StateSwitch TimeRange="20,40" {input}</StateSwitch></Anm>
            <Anm id="220"><SubAct TimeRange="0,50"/></Anm>
            """
        );
        var blow = new SkillDetailConf
        {
            act_id = 200,
            fixdur = 0.5f,
            preinputtime = 0.25f,
            stage_timeout = 9,
        };
        var chain = Slot(1, blow, blow);
        Fight(0.05f, 1);
        return chain;
    }

    /// <summary>Like <see cref="Run"/>, but the acts play, too.</summary>
    void Fight(float seconds, int button = 0)
    {
        for (int i = 0; i < MathF.Round(seconds * 20); i++)
        {
            // Run sets the button only after the acts have been stepped, so it is set here first.
            // DownBefore is still that of the last step, so acts and slots see the same new press,
            // the acts first.
            input.Down = button;
            states.UpdateFrame(0.05f);
            Run(0.05f, button);
        }
    }

    [Theory]
    [InlineData(0.3f, 0.05f)] // before the act may switch
    [InlineData(0.4f, 0.05f)]
    [InlineData(0.4f, 0.2f)] // held until the slot may go on
    [InlineData(0.55f, 0.1f)] // when the slot may already go on
    public void A_press_that_switches_to_another_act_asks_for_no_blow_as_well(float pause, float press)
    {
        // The press must be used up by the switch with either key state.
        foreach (int state in new[] { 1, 2 })
        {
            var chain = BlowWithWayOut(
                $"""DestStateParam="220"><Input Key="1" KeyState="{state}" InputTimeRange="12,40"/>"""
            );
            Fight(pause);
            Fight(press, 1);
            Fight(0.3f);
            // One press has one answer: the act has switched, and the slot is still at its first
            // blow.
            Assert.Equal((220, 0), (states.GetCurActParam(), chain.mCurStage));
            // A new press reaches the slot again, which goes on to the second blow and its act
            // 200.
            Fight(0.05f, 1);
            Assert.Equal((200, 1), (states.GetCurActParam(), chain.mCurStage));
        }
    }

    [Fact]
    public void A_button_that_is_held_strikes_again_when_the_act_that_it_has_led_to_is_over()
    {
        var chain = BlowWithWayOut("""DestStateParam="220"><Input Key="1" KeyState="2"/>""");
        Fight(0.4f);
        // The button stays down from here to the end. The same long press first leads to act 220
        // and counts for the slot again once that act is over.
        Fight(0.9f, 1);
        Assert.Equal((220, 0), (states.GetCurActParam(), chain.mCurStage));
        Fight(0.2f, 1);
        Assert.Equal(1, chain.mCurStage);
    }

    [Theory]
    [InlineData(2, 1, 0, 0.2f, "DestStateParam=\"220\"", false)]
    [InlineData(2, 1, 2, 0.2f, "DestStateParam=\"220\"", false)] // though its button is still down
    [InlineData(2, 1, 0, 0.2f, "DestSkillParam=\"1\"", false)]
    [InlineData(1, 2, 0, 0.2f, "DestStateParam=\"220\"", true)]
    [InlineData(1, 2, 1, 0.2f, "DestStateParam=\"220\"", true)]
    [InlineData(1, 2, 2, 0.35f, "DestStateParam=\"220\"", true)] // too early, and still down
    public void The_later_press_counts_when_one_switches_the_act_and_the_other_is_on_another_slot(
        int first,
        int second,
        int held,
        float mute,
        string wayOut,
        bool otherStarts
    )
    {
        BlowWithWayOut($"""{wayOut}><Input Key="1" KeyState="1" InputTimeRange="12,40"/>""");
        // Slot 2 is muted below, so its press cannot be answered at once. It has to wait next to
        // the one that the act may answer.
        var other = Slot(2, new SkillDetailConf { cd_timeout = 9 });
        Fight(otherStarts ? 0.25f : 0.5f);
        other.SetMute(1, mute);
        Fight(0.05f, first);
        // The earlier button, or in one case the second one, stays down without counting as a new
        // press, which must not change who wins.
        input.Held = held;
        Fight(0.05f, second);
        Fight(0.3f);
        Assert.Equal(otherStarts ? 0 : -1, other.mCurStage);
        input.Held = 0;
        // If slot 2 had lost its press, a new one starts it now: only that press was dropped, and
        // the slot is not blocked.
        Fight(0.05f, 2);
        Assert.Equal(0, other.mCurStage);
    }

    [Theory]
    [InlineData("""DestStateParam="220">""")]
    [InlineData("""DestStateParam="220"><Input Key="1" KeyState="0"/>""")] // asks for no press
    [InlineData("""DestStateParam="220"><Input Key="2" KeyState="2"/>""")]
    public void A_press_that_switches_to_no_other_act_waits_for_its_blow(string wayOut)
    {
        // None of these ways out needs button 1, so none may use up its press, even if the act
        // does switch.
        var chain = BlowWithWayOut(wayOut);
        Fight(0.25f);
        Fight(0.05f, 1);
        Fight(0.3f);
        Assert.Equal(1, chain.mCurStage);
    }

    [Fact]
    public void A_held_skill_whose_act_goes_round_begins_anew_when_its_slot_is_renewed()
    {
        // Act 230 passes into 232, which leads back to itself while button 4 is down. The act thus
        // never ends by itself, and the renewed slot has to begin in the middle of that round.
        Play(
            """
            <Anm id="100"><SubAct TimeRange="0,9"/></Anm>
            <Anm id="230"><SubAct TimeRange="0,14"/><StateSwitch TimeRange="13,14" DestStateParam="232"/></Anm>
            <Anm id="232">
              <SubAct TimeRange="0,18"/>
              <StateSwitch TimeRange="12,13" DestStateParam="232"><Input Key="4" KeyState="1"/></StateSwitch>
            </Anm>
            """
        );
        var held = new SkillDetailConf
        {
            act_id = 230,
            lasting_duration = 2,
            stage_timeout = 3,
        };
        var chain = Slot(4, held, new() { act_id = 231 });
        Fight(1, 4);
        skills.RenewSkillChain(4);
        Fight(1, 4);
        // The button was never released, and still the skill has started again and is in its
        // lasting stage.
        Assert.Equal((232, Status.lasting), (states.GetCurActParam(), StatusOf(chain)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)] // the later press has to wait, too
    public void An_early_press_gives_way_to_a_later_one_on_another_slot(float mute)
    {
        var chain = Blows();
        var other = Slot(2, new SkillDetailConf { cd_timeout = 9 });
        Run(0.05f, 1);
        Run(0.3f);
        Run(0.05f, 1);
        other.SetMute(1, mute);
        // The first press waits for the end of the blow at 0.5 seconds when this one comes at
        // about 0.4. The later press wins even if slot 2 is muted and has to wait itself, so slot
        // 1 stays at its first blow.
        Run(0.05f, 2);
        Run(0.3f);
        Assert.Equal((0, 0), (chain.mCurStage, other.mCurStage));
    }

    [Fact]
    public void An_early_press_is_forgotten_when_something_interrupts_the_character()
    {
        var chain = Blows();
        // Each of these must wipe out a press that is waiting. ClearOnce is called on another
        // input object than the player's own, so it has to reach the press through the player.
        foreach (
            var interruption in new Action[]
            {
                chain.ResetSkillChain,
                () => skills.OnPlayerBeHit(new() { nDestStateParam = 3101 }),
                () => skills.SetMuteAll(0.3f, 7),
                () => new PlayerInput_Self(player).ClearOnce(),
            }
        )
        {
            chain.ResetSkillChain();
            Run(0.05f, 1);
            Run(0.3f);
            Run(0.05f, 1);
            told.Clear();
            interruption();
            // Half a second is enough for the waiting press to be answered and for the mute of 0.3
            // to end, but too short for the stage to time out, which would be told as well.
            Run(0.5f);
            Assert.Empty(told);
        }
    }

    [Fact]
    public void A_held_skill_ends_when_it_is_let_go_when_time_is_up_and_when_the_character_is_hit()
    {
        var held = new SkillDetailConf { lasting_duration = 3, cd_timeout = 5 };
        var chain = Slot(3, held, new SkillDetailConf { cd_timeout = 6 });
        Run(1, 3);
        Assert.Equal(Status.lasting, StatusOf(chain));
        // Letting go leads on to the second stage, whose cooldown of 6 then applies.
        Run(0.05f);
        Assert.Equal((1, 6f), (chain.mCurStage, chain.fCoolDownTotal));

        // Time running out and being hit do not reach the second stage: the chain ends with the
        // cooldown of the first, 5.
        foreach (
            var end in new Action[] { () => Run(3.1f, 3), () => skills.OnPlayerBeHit(new() { nDestStateParam = 3101 }) }
        )
        {
            chain.ResetSkillChain();
            // In the second round the button is still down from the first, and the skill starts
            // all the same: beginning a chain needs no new press.
            Run(0.05f, 3);
            Assert.Equal((0, Status.lasting), (chain.mCurStage, StatusOf(chain)));
            end();
            Assert.Equal((Status.cd, 5f), (StatusOf(chain), chain.fCoolDownTotal));
        }
    }

    [Fact]
    public void The_last_cast_leaves_the_slot_inactive()
    {
        var chain = Slot(6, new SkillDetailConf { cd_timeout = 1 });
        chain.RemainCastTimes = 1;
        Run(0.05f, 6);
        // No cooldown follows the last cast, although the skill has one, and another second of
        // holding the button starts nothing.
        Assert.Equal((Status.inactive, 0f), (StatusOf(chain), chain.fCoolDownRemain));
        Run(1, 6);
        Assert.Equal(["start"], told);
    }

    [Fact]
    public void A_start_costs_power_and_mutes_other_slots()
    {
        var chain = Slot(
            2,
            new SkillDetailConf
            {
                act_id = 210,
                requiresp = new() { value = 20 },
                costsp = new() { value = 20 },
            }
        );
        var other = Slot(3, new SkillDetailConf { act_id = 230 });
        // The list is indexed by slot: its entry 3 mutes slot 3 for 0.5 seconds.
        chain.FirstSkill!.arMute = [0, 0, 0, 0.5f];
        // Just below the required 20 the skill is refused. With exactly 20 it may start, and the
        // cost leaves 0.
        player.SetSP(19.9f, 0);
        Assert.False(skills.CanUseChain(2));
        player.SetSP(20, 0);
        skills.SkillChainStartSkill(chain);
        Assert.Equal((0f, 0.5f, 2), (player.GetSP(0), other.fMuteRemain, other.nMuteFrom));
        // CanUseChain refuses a muted slot, while CheckCanStartSkill with these arguments does not
        // look at the mute.
        Assert.Equal((false, true), (skills.CanUseChain(3), skills.CheckCanStartSkill(other, true, false)));
        // A forced start goes through in spite of the mute and removes it.
        skills.SkillChainStartSkillForce(other);
        Assert.Equal((0f, 3), (other.fMuteRemain, other.nStartIdGen));
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(200, 0, true)]
    [InlineData(0, 280, true)]
    public void Only_a_skill_with_an_act_takes_the_place_of_the_one_before_it(int act, int itemAct, bool takes)
    {
        var before = Slot(2, new SkillDetailConf { act_id = 210 });
        before.FirstSkill!.arMute = [0, 0, 0, 0.5f];
        var other = Slot(3, new SkillDetailConf());
        var next = Slot(6, new SkillDetailConf { act_id = act });
        // An item's skill has no act in its detail but brings one in buitconf, which must count
        // just as well.
        if (itemAct != 0)
            next.SetTempSkill(
                0,
                new PlayerBattleUsableItem(1, 1)
                {
                    skdetail = new(),
                    buitconf = new() { act = itemAct },
                }
            );
        skills.SkillChainStartSkillForce(before);
        skills.SkillChainStartSkillForce(next);
        // A skill that takes over ends the mute that the one before it had imposed and becomes the
        // last skill. One without an act leaves both as they were.
        Assert.Equal(takes ? (0, next.FirstSkill) : (0.5f, before.FirstSkill), (other.fMuteRemain, skills.mLastSkill));
    }

    /// <summary>
    /// Modes 0, 1, 2 and 4 each allow one condition more than the one before. Mode 3 stands apart:
    /// it allows a start in flight but not on one's feet.
    /// </summary>
    [Theory]
    [InlineData(0, true, false, false, false)]
    [InlineData(1, true, true, false, false)]
    [InlineData(2, true, true, true, false)]
    [InlineData(3, false, true, false, false)]
    [InlineData(4, true, true, true, true)]
    public void Some_skills_can_start_while_their_character_is_hurt_held_or_stunned(
        int mode,
        bool standing,
        bool flying,
        bool held,
        bool stunned
    )
    {
        Play("""<Anm id="100"><SubAct TimeRange="0,9"/></Anm><Anm id="310"><SubAct TimeRange="0,9"/></Anm>""");
        var chain = Slot(2, new SkillDetailConf { allow_passive_mode = mode });
        bool Can(ePlayerState state)
        {
            states.SetStateByType((int)state);
            return skills.CheckCanStartSkill(chain, true, true);
        }
        // The tuple is evaluated from left to right, so the character is left in hurtfly, and the
        // two checks below happen in flight.
        Assert.Equal((standing, flying), (Can(ePlayerState.stand), Can(ePlayerState.hurtfly)));
        player.mGrab2 = new(player) { plActGrabbed = NewPlayer(2, 2) };
        Assert.Equal(held, skills.CheckCanStartSkill(chain, true, true));
        // The hold has to end first, or it could be the reason for a refusal that is meant to come
        // from the stun.
        player.mGrab2.Release();
        player.mUstateMgr!.mUstateAttr.bStun = true;
        Assert.Equal(stunned, skills.CheckCanStartSkill(chain, true, true));
    }
}
