/*
 * Exercises the ustate manager from the outside: a test defines ustates in XML, adds them by id,
 * lets time pass or reports an event, and compares what is left. Results are read from the object
 * that Add returns, from the totals in Sum, and from the HP and attack of the character. Expected
 * numbers build on the stage's 1000 HP and 50 attack and on the defaults of Add: 10 seconds,
 * strength 1, one stack. The value of a logic such as AC or Shield is ValueConst plus ValueOverlap
 * per stack, all times the strength.
 */
namespace Orvel.Tests;

public sealed class UstateTests : UstateStage
{
    [Theory]
    // After 4 of its 10 seconds with strength 2, a ustate is added again for 5 seconds with strength 3. The numbers are
    // the type, and then the stacks, strength, duration and elapsed time that the ustate has.
    [InlineData(0, 2, 3, 5, 0)]
    [InlineData(1, 2, 3, 5, 4)]
    [InlineData(2, 1, 2, 10, 4)]
    [InlineData(3, 1, 5, 5, 0)]
    [InlineData(4, 1, 5, 5, 4)]
    [InlineData(5, 2, 3, 9, 0)]
    [InlineData(6, 1, 5, 9, 0)]
    [InlineData(7, 1, 2, 10, 4)]
    [InlineData(8, 1, 2, 10, 4)]
    public void Adding_a_ustate_again_stacks_renews_or_prolongs_it(
        int type,
        int stacks,
        float strength,
        float duration,
        float time
    )
    {
        Define(
            $"""<Ustate id="1" AddReplaceType="{type}" MaxOverlap="2"><Logic type="AC" ValueConst="1" ValueOverlap="10"/></Ustate>"""
        );
        var state = Add(1, 10, 2)!;
        // Steps of 0.5 add up to 4 without float error, so the elapsed time can be compared
        // exactly below.
        Run(4, 0.5f);
        // The second Add changes the running ustate in place and returns it, whatever the type; no
        // second entry appears.
        Assert.Same(state, Add(1, 5, 3));
        Assert.Equal(1, Mgr.Count);
        Assert.Equal(stacks, state.Overlap);
        Assert.Equal(strength, state.Strength);
        Assert.Equal(duration, state.mStartParam.fDuration);
        Assert.Equal(time, state.TimeEllapsed);
        // For type 0 this is 3 * (1 + 10 * 2) = 63, for type 3 it is 5 * (1 + 10 * 1) = 55.
        Assert.Equal(strength * (1 + 10 * stacks), Sum.fAttack);
        if (type != 0)
            return;

        // A third Add stops at the MaxOverlap of 2 and brings the strength down to 1.
        // ChangeUstateStack is not held to that limit: seven stacks give 1 * (1 + 10 * 7) = 71 on
        // top of the base attack of 50.
        Add(1);
        Assert.Equal(2, state.Overlap);
        Mgr.ChangeUstateStack(1, 7);
        Assert.Equal(50f + 71, player.mAttr!.Attack);
    }

    [Fact]
    public void A_ustate_is_refused_by_resistance_and_by_invincibility_or_super_armour_if_its_row_says_so()
    {
        Define(
            """
            <Ustate id="1" AllowAddToInvincipal="0" Tags="fire"/><Ustate id="2" MaxBatiLevel="3" Tags="ice,fire"/><Ustate id="3" Tags="ice"/>
            <Ustate id="4"><Logic type="Inv"/></Ustate><Ustate id="5"><Logic type="BatiLB" ValueConst="4"/></Ustate>
            <Ustate id="6"><Logic type="UResist"><Params tags="wind,fire"/></Logic></Ustate>
            """,
            "fire,ice"
        );
        Assert.Equal((true, true, true), (Add(1) != null, Add(2) != null, Add(3) != null));
        // Resistance also works backwards: it throws out the two ustates tagged fire that are
        // already running, including the one that is tagged ice as well. Ustate 3 stays, and the
        // resistance stands before it in the list although it came later. The tag "wind" is not
        // among the defined ones and does no harm.
        var resistance = Add(6);
        Assert.Equal((2, resistance), (Mgr.Count, Mgr.At(0)));
        Assert.Equal((false, false, true), (Add(1) != null, Add(2) != null, Add(3) != null));
        Mgr.RemoveAll();
        // With the resistance gone, ustate 1 is now refused because of the invincibility, and
        // ustate 2 because the level of 4 is above its MaxBatiLevel of 3. Ustate 3 sets neither
        // limit and gets in.
        Add(4);
        Add(5);
        Assert.Equal((false, false, true), (Add(1) != null, Add(2) != null, Add(3) != null));
        // This flag also keeps out ustate 3, which passed both checks above.
        player.mAttr!.bNoUstate = true;
        Assert.Null(Add(3));
        Assert.Null(Add(99));
    }

    [Fact]
    public void Resistance_weakens_and_shortens_ustates_and_each_runs_on_its_own_clock()
    {
        Define(
            """
            <Ustate id="1" Tags="fire"><Logic type="AC" ValueConst="8"/></Ustate><Ustate id="2" Tags="fire" TimeScaleType="1"/><Ustate id="3" Tags="gone"/>
            <Ustate id="4"><Logic type="UResistStr" ValueConst="0.5"><Params tags="fire"/></Logic></Ustate>
            <Ustate id="5"><Logic type="UResistTime" ValueConst="2"><Params tags="fire"/></Logic><Logic type="UstSC" ValueConst="0.5"/></Ustate>
            <Ustate id="6"><Logic type="UResistTime"><Params tags="gone"/></Logic></Ustate>
            """,
            "fire,gone"
        );
        var (scaled, unscaled, gone) = (Add(1, 3)!, Add(2, 3)!, Add(3, 3)!);
        // A resistance reaches ustates that were there before it: strength 1 becomes 0.5, so the
        // AC of 8 counts as 4. Removing it must give the full strength back, which shows that the
        // original value is not overwritten for good.
        Add(4, 99);
        Assert.Equal((0.5f, 4f, 54f), (scaled.Strength, Sum.fAttack, player.mAttr!.Attack));
        Mgr.Remove(4);
        Assert.Equal((1f, 8f, 58f), (scaled.Strength, Sum.fAttack, player.mAttr!.Attack));
        // The value of 2 divides the speed: 3.9 seconds count as 1.95 for the unscaled ustate, and
        // as 1.95 * 1.5 = 2.925 for the scaled one.
        Add(5, 99);
        Run(3.9f);
        // The resistance halves the speed of both ustates. The time-scaling logic then makes only "scaled" 1.5 times as
        // fast.
        Assert.Equal((2.925f, 1.95f), (MathF.Round(scaled.TimeEllapsed, 3), MathF.Round(unscaled.TimeEllapsed, 3)));
        // After 4.1 seconds the scaled ustate stands at 3.075 and is past its 3 seconds, while the
        // unscaled one stands at 2.05. The ustate tagged "gone" was not slowed and is over too.
        Run(0.2f);
        Assert.Equal((false, true, false), (Mgr.UstateExist(1), Mgr.UstateExist(2), Mgr.UstateExist(3)));
        Assert.True(gone.IsEnded());
        // This time resistance has no ValueConst. A matching ustate of 3 seconds then ends with
        // the next update instead of lasting forever or dividing by zero.
        Add(6, 99);
        Add(3, 3);
        Run(0.1f);
        Assert.False(Mgr.UstateExist(3));
    }

    /// <summary>
    /// The position of a name in the array is the id of its ustate, so Left can translate missing
    /// ids back into names.
    /// </summary>
    [Fact]
    public void Each_stop_condition_ends_its_ustates()
    {
        string[] names = ["StateChange", "BeHit", "Passive", "Attack", "Die", "ShieldBreak", "FocusOut", "NoGrab"];
        // Death ends a ustate unless Die="0" is given, so each row switches that off and its own
        // condition on. The row for "Die" must rely on the default: its leftover attribute,
        // recognisable by the blank before the slash, is cut out again. Ustate 9 is appended after
        // the replacement and only supplies a shield that can break.
        Define(
            string.Concat(
                    names.Select(
                        (name, i) =>
                            $"""<Ustate id="{i}"><StopCondition Die="0" {(name == "Die" ? "" : name + "=\"1\"")}/></Ustate>"""
                    )
                )
                .Replace("""Die="0" />""", "/>")
                + """<Ustate id="9"><StopCondition Die="0"/><Logic type="Shield" ValueConst="10"/></Ustate>"""
        );

        // Starts over with all ustates, performs one event and returns the names of those that it
        // ended, in the order of the array.
        string Left(Action what)
        {
            Mgr.RemoveAll();
            for (int i = 0; i < names.Length; i++)
                Add(i);
            Add(9);
            // The character must be in a grab before the first update, or "NoGrab" would end in
            // every case.
            player.mGrab2 = new(player) { plActGrabbing = player };
            // One update has to pass before the event, because a ustate that was only just added
            // survives a hit, as the end of this test shows.
            Run(0.1f);
            what();
            return string.Join(' ', names.Where((_, i) => !Mgr.UstateExist(i)));
        }
        Assert.Equal("", Left(() => { }));
        Assert.Equal("BeHit", Left(() => Mgr.NotifyBehit(new())));
        // The second argument decides: going to 31 ends "Passive" and going to 21 ends "Attack",
        // but leaving 21 ends only "StateChange".
        Assert.Equal("StateChange Passive", Left(() => Mgr.NotifyPlayerStateChanged(10, 31)));
        Assert.Equal("StateChange Attack", Left(() => Mgr.NotifyPlayerStateChanged(10, 21)));
        Assert.Equal("StateChange", Left(() => Mgr.NotifyPlayerStateChanged(21, 10)));
        Assert.Equal("Die", Left(Mgr.OnHPZero));
        Assert.Equal("FocusOut", Left(Mgr.NotifyFocusOut));
        // Damage of 20 breaks the shield of 10 and leaves plenty of HP, so "Die" stays. Dealing
        // damage directly does not count as being hit either.
        Assert.Equal("ShieldBreak", Left(() => player.DealDamage(-20, 0, null)));
        Assert.Equal(
            "NoGrab",
            Left(() =>
            {
                player.mGrab2!.Release();
                Run(0.1f);
            })
        );

        // Ustate 1 is still running from the last call of Left. Adding it again without an update
        // protects it from the hit that follows.
        Add(1);
        Mgr.NotifyBehit(new());
        Assert.True(Mgr.UstateExist(1), "the hit that brings a state does not end it");
    }

    [Fact]
    public void A_shield_takes_damage_first_and_follows_its_size()
    {
        Define(
            """<Ustate id="1" MaxOverlap="9"><Logic type="Shield" ValueOverlap="100"/></Ustate><Ustate id="2" AddReplaceType="0"><Logic type="AC" ValueConst="1"/></Ustate>"""
        );
        // Two stacks make a shield of 200, of which damage of 150 leaves 50 without touching the
        // HP.
        Add(1, stacks: 2);
        player.DealDamage(-150, 0, null);
        Assert.Equal((50f, 1000f), (Sum.fShield, player.GetHP()));
        // An unrelated ustate makes the totals change, which must not refill the shield.
        Add(2);
        Assert.Equal(50, Sum.fShield);
        // Two more stacks raise the maximum to 400 and add their own 200 to the 50 that were left.
        Add(1, stacks: 2);
        Assert.Equal((250f, 400f), (Sum.fShield, Sum.fShieldMax));
        // Losing stacks shrinks the shield in proportion: half of the maximum is lost, so 250
        // becomes 125.
        Mgr.ChangeUstateStack(1, 2);
        Assert.Equal(125, Sum.fShield);
        // The gain stops at the maximum of 200 and the out value reports what was really added, 75
        // of 500.
        Mgr.ChangeShieldBy(500, out float gained);
        Assert.Equal((75f, 200f), (gained, Sum.fShield));
        // The shield takes 200 of the 300 and the HP the remaining 100.
        player.DealDamage(-300, 0, null);
        Assert.Equal((0f, 900f), (Sum.fShield, player.GetHP()));
    }

    [Fact]
    public void The_last_tick_of_a_ustate_may_kill_and_no_tick_brings_back_to_life()
    {
        Define(
            """
            <Ustate id="1"><Logic type="HPOT" ValueConst="-10"/></Ustate><Ustate id="2"><Logic type="HPOT" ValueConst="200"/></Ustate>
            <Ustate id="3"><StopCondition Die="0"/><Logic type="HPOT" ValueConst="200"/></Ustate>
            """
        );
        // With 4 HP left, a single tick of -10 is deadly. Ustate 1 lasts only 0.1 seconds, so that
        // tick falls together with its end.
        player.SetHP(4);
        Add(1, 0.1f);
        Add(2);
        Add(3);
        Run(0.2f);
        // Ustate 1 has run out and ustate 2 ended by the death; ustate 3 ignores death and is the
        // one left. The HP may lie below zero, hence the Math.Max.
        Assert.Equal((1, 0f, true), (Mgr.Count, Math.Max(player.GetHP(), 0), player.bAlreadyNotifyDead));
        // Ustate 3 goes on for two more seconds, yet its 200 HP per tick must not revive the dead
        // character.
        Run(2);
        Assert.True(player.IsHPZero);

        // A logic that has gone back to the pool twice would now be in both of these ustates.
        player.SetHPToMax();
        player.bAlreadyNotifyDead = false;
        Add(1);
        Add(2);
        Assert.NotSame(Mgr.Find(1)!.lstLogic[0], Mgr.Find(2)!.lstLogic[0]);
    }

    /// <summary>
    /// Ustate 1 names itself as the one to add when it ends, so removing it could bring it back
    /// without end. RemoveAll must return and leave the list empty.
    /// </summary>
    [Fact]
    public void A_ustate_that_brings_itself_back_neither_hangs_the_game_nor_stays()
    {
        Define(
            """<Ustate id="1"><Logic type="UAddAtEnd"><Params Ustate="1i" Dur="-1f"/></Logic></Ustate><Ustate id="2"/>"""
        );
        Add(1, -1);
        Add(2);
        Run(0.1f);
        Assert.True(Mgr.UstateExist(1));
        Mgr.RemoveAll();
        Assert.Equal(0, Mgr.Count);
    }

    [Fact]
    public void The_script_of_a_ustate_hears_of_its_start_its_end_its_time_and_the_hits()
    {
        // Each Lua function appends its name, the id of the ustate, the parameter "a" if there is
        // one, and "!" if a third argument arrives. The script has to be loaded before the ustate
        // starts, as "begin" is the first entry.
        Assert.True(
            ScriptMgr.Instance.ScriptDoString(
                """
                log = ''
                local function note(name) return function(us, fps, other) log = log .. name .. us.idx .. (fps and fps:GetS('a') or '') .. (other and '!' or '') .. ' ' end end
                UstatePub = {Begin = note('begin'), Over = note('over')}
                Ustate7 = {Late = note('late'), Again = note('again'), Hurt = note('hurt'), Hit = note('hit'), Kill = note('kill')}
                """,
                out _
            )
        );
        // Calls with module="pub" go to the table UstatePub, those without a module to Ustate7,
        // named after the id. The two Delay elements lead to one "late7" in the log.
        Define(
            """
            <Ustate id="7"><ScriptCall><Start module="pub" call="Begin" params="a=x"/><End module="pub" call="Over"/><Behit call="Hurt"/><Hit call="Hit"/><Kill call="Kill"/>
            <TimeRepeat call="Again"/><Delay call="Late"/><Delay call="Late" time="0.25"/></ScriptCall></Ustate>
            """
        );
        Add(7, 2.05f);
        Run(1);
        Mgr.NotifyBehit(new());
        Mgr.NotifyHit(new());
        Mgr.NotifyKill(player);
        Run(1.5f);
        Assert.True(ScriptMgr.Instance.ScriptDoString("return log", out object? heard));
        // "again7" comes once before the hits and once after them, within the 2.05 seconds. Only
        // the hit, the kill and their like carry a third argument.
        Assert.Equal("begin7x late7 again7 hurt7! hit7! kill7! again7 over7 ", heard);
    }

    [Fact]
    public void The_hud_gets_texts_with_values_and_one_warning_bar()
    {
        Define(
            """
            <Ustate id="1" MaxOverlap="5"><UIDisplay detail="up #V0+%# and #V1-#|#V3#" textfly="#V0#" textflyincrement="1" headtext="one" warningbar="stack" warningfillinv="1" warningcolor="FF0000FF"/>
              <Logic type="ACRatio" ValueOverlap="0.1"/><Logic type="hp" ValueConst="3"/></Ustate>
            <Ustate id="2"><UIDisplay headtext="two" warningbar="time" warningshape="round" uispecific="1"/></Ustate>
            <Ustate id="3"><UIDisplay headtext="three"/></Ustate><Ustate id="4"><UIDisplay headtext="four"/></Ustate>
            """
        );
        var state = Add(1, 10, 10, 2)!;
        // The ustate now has three stacks of strength 10, so the ratio of 0.1 per stack shows as
        // +300%. The flying text covers just the last stack, 0.1 * 10 = 1. Placeholders that
        // cannot be filled stay as they are, and a bar in the text becomes a line break.
        Add(1, 10, 10);
        Assert.Equal(("up +300% and #V1-#\n#V3#", "1"), (state.GetDisplayText(), state.GetTextFly()));
        for (int id = 2; id <= 4; id++)
            Add(id);
        // Four ustates have a head text but three lines are shown. Ustate 2 becomes the main one
        // through uispecific, although it was not the first.
        Assert.Equal(("one\ntwo\nthree", Mgr.Find(2)), (Sum.sHeadText, Sum.mMainUstateOnUI));
        Run(1);
        // The inverted fill counts down from 10000 by the three stacks. The colour is written with
        // alpha first, so FF0000FF is an opaque blue.
        Assert.Equal(
            (9997f, 10000f, new Color(0, 0, 1)),
            (Mgr.mStatus.fWarningBarV, Mgr.mStatus.fWarningBarVMax, Mgr.mStatus.clWarningBarColor)
        );
        // Once ustate 1 is gone, ustate 2 takes over the warning with its round shape: 8 of 10
        // seconds remain after two runs of one second. "four" moves up into the free line.
        Mgr.Remove(1);
        Mgr.RefreshUstateAttrForce();
        Run(1);
        Assert.Equal(
            (0f, 8f, 10f),
            (Mgr.mStatus.fWarningBarV, MathF.Round(Mgr.mStatus.fWarningRoundV), Mgr.mStatus.fWarningRoundVMax)
        );
        Assert.Equal("two\nthree\nfour", Sum.sHeadText);
    }

    [Fact]
    public void A_wrong_value_of_a_ustate_is_logged_and_costs_only_itself()
    {
        Define(
            """
            <Ustate id="1" MaxOverlap="many" Tags="a,nobody,c"><UIDisplay warningcolor="#FF0000F"/><UIEffect hidefromother="?"/><UIEffect Effect="good"/><StopCondition BeHit="1"/></Ustate>
            <Ustate id="2"><Logic type="nothing"/><Logic type="HP" ValueConst="-1"/><Logic type="Stun"/></Ustate><Ustate id="1"/>
            """,
            "a,b,c"
        );
        var conf = UstateConfigMgr.Instance.Find(1)!;
        Assert.Equal(1, conf.nMaxOverlap);
        // Each tag has the bit of its place in the tag list: a is 1 and c is 4. The unknown
        // "nobody" adds nothing.
        Assert.Equal(5L, conf.nTagMask);
        // The effect with the bad value keeps its place, so the good one is found at index 1.
        Assert.Equal("good", conf.arUIEff[1].sFile);
        Assert.True(conf.mStopCond.bEndBeHit);
        // Giving BeHit alone leaves the default of ending on death untouched.
        Assert.True(conf.mStopCond.bEndOnDie);
        Assert.Equal(4, log.Errors.Count);
        // The second row with id 1 is reported and dropped; the values checked above are those of
        // the first.
        Assert.Contains(log.Errors, line => line.Contains("Ustate dup:1"));
        var second = UstateConfigMgr.Instance.Find(2)!;
        Assert.True(second.bContainsAttrCalc);
        Assert.False(second.bContainsUstateResistance);
        Assert.False(second.bContainBehitProc);
        Assert.False(second.bContainHitProc);
        // The unknown type "nothing" still takes a place in the list, so the logics keep the order
        // and number of the XML.
        Assert.Equal(3, Add(2)!.lstLogic.Count);
    }

    [Fact]
    public void A_text_of_ustates_that_is_no_XML_changes_nothing()
    {
        Define("""<Ustate id="1"/>""");
        // The elements are never closed, so the reload fails as a whole and the ustates of the
        // earlier Define stay in force.
        FillConfig(("Ustate", "<Ustates><Ustate id='3'>"));
        UstateConfigMgr.Instance.ReloadConf();
        Assert.NotNull(UstateConfigMgr.Instance.Find(1));
    }

    [Fact]
    public void An_aura_gives_its_ustate_again_and_again_but_not_at_the_start()
    {
        Define(
            """
            <Ustate id="1"><Aurora Ustate="2" Str="3" Dur="9" Radius="4" Target="Enemy"/></Ustate>
            <Ustate id="2" MaxOverlap="9"><UIDisplay textfly="#V0+%#" textflyincrement="1"/><Logic type="ACRatio" ValueOverlap="0.1"/></Ustate>
            """
        );
        var (enemy, far) = (NewPlayer(2, 2), NewPlayer(3, 2));
        enemy.mAttr!.OverrideBattleAttr(new() { hp = 100 });
        // Five units away, just outside the radius of 4.
        far.SetPos(new(5, 0, 0));
        var fight = new Battle(null) { mState = (int)Battle.State.run };
        player.mOwner.mParentMode = fight;
        fight.mPlayerManager!.lstPlayers.AddRange([player.mOwner, enemy.mOwner, far.mOwner]);
        Add(1, 99, 2);
        // Nothing is given in the first 0.4 seconds, one stack by 0.6 and a second by 1.2.
        Run(0.4f);
        Assert.Equal(0, enemy.mUstateMgr!.Count);
        Run(0.2f);
        // The strength of the aura multiplies that of the given ustate: 2 * 3 = 6. The bearer is
        // no enemy of itself and keeps only the aura.
        Assert.Equal(6f, enemy.mUstateMgr.Find(2)!.Strength);
        Assert.Equal(1, enemy.mUstateMgr.Find(2)!.Overlap);
        Assert.Equal(0, far.mUstateMgr!.Count);
        Assert.Equal(1, Mgr.Count);
        Run(0.6f);
        var given = enemy.mUstateMgr.Find(2)!;
        // One new stack is worth 0.1 * 6, so the flying text says +60% although two stacks are
        // active.
        Assert.Equal((2, "+60%"), (given.Overlap, given.GetTextFly()));
        // While the fight is held, the clock of the ustates stands still. Otherwise 1.2 + 99
        // seconds would exceed the 99 of the aura.
        fight.mHoldBattleLogic = true;
        Run(99);
        Assert.True(Mgr.UstateExist(1));
    }

    /// <summary>
    /// Destroying the character must not leave behind ustate 2, which ustate 1 adds at its end, and
    /// later calls of Add must be refused without an error in the log.
    /// </summary>
    [Fact]
    public void A_destroyed_character_takes_its_ustates_along()
    {
        Define(
            """<Ustate id="1"><Logic type="UAddAtEnd"><Params Ustate="2i"/></Logic><Logic type="HP" ValueConst="-1"/></Ustate><Ustate id="2"/>"""
        );
        Add(1);
        Engine.Destroy(player.Node);
        engine.Step(0.02f);
        Assert.Equal((0, null), (Mgr.Count, Add(1)));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Running_ustates_allocate_nothing()
    {
        Define(
            """
            <Ustate id="1" Tags="a"><UIDisplay warningbar="time"/><Logic type="HPOT" ValueConst="1"/><Logic type="SPAddOT" ValueConst="1"/><Logic type="AC" ValueConst="1"/></Ustate>
            <Ustate id="2"><Logic type="UResistStr" ValueConst="1"><Params tags="a"/></Logic><Logic type="SKCCDR"><Params chain="1,2"/></Logic></Ustate>
            <Ustate id="3"><Logic type="ConstrainXZ" ValueConst="3"/><Logic type="Rotate" ValueConst="9"/><Logic type="BeHitAddUs"/><StopCondition StateChange="0"/></Ustate>
            """,
            "a"
        );
        // The long duration keeps the ustates from ending during the measurement, which covers
        // only their steady running.
        for (int id = 1; id <= 3; id++)
            Add(id, 9999, 1);
        // Created outside the measured code, so that its own memory is not counted.
        var hit = new PlayerHitResult();
        Assert.Equal(
            0,
            Vorn.Tests.Steady.Bytes(() =>
            {
                for (int i = 0; i < 50; i++)
                {
                    Run(0.1f);
                    Mgr.NotifyBehit(hit);
                    Mgr.NotifyHitPreCalc(hit);
                    Mgr.NotifyHit(hit);
                    Mgr.NotifyPlayerStateChanged(10, 11);
                    Mgr.RefreshUstateAttrForce();
                }
            })
        );
    }

    [Fact]
    public void What_the_end_of_a_ustate_adds_at_death_does_not_heal_the_corpse()
    {
        Define(
            """
            <Ustate id="1"><Logic type="UAddAtEnd"><Params Ustate="2" Dur="1"/></Logic></Ustate>
            <Ustate id="2"><Logic type="HP" ValueConst="200"/></Ustate>
            <Ustate id="3"><Logic type="HP" ValueConst="-1000"/></Ustate>
            """
        );
        Add(1);
        // Losing 1000 HP kills at once. The death ends ustate 1, which then adds ustate 2 with its
        // 200 HP: the ustate exists, but the HP must stay at 0.
        Add(3);
        Assert.Equal((true, 0f), (Mgr.UstateExist(2), player.GetHP()));
    }

    [Fact]
    public void A_shield_below_zero_is_none_and_spoils_no_later_one()
    {
        Define("""<Ustate id="1"><Logic type="Shield" ValueConst="1"/></Ustate>""");
        // A strength of -50 would make a shield of -50. If that debt were carried along, the later
        // shield would show less than its 500.
        Add(1, strength: -50);
        Mgr.Remove(1);
        Add(1, strength: 500);
        Assert.Equal(500, Sum.fShield);
    }
}
