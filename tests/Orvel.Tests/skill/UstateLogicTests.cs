/*
 * Checks what the single logics of a ustate do to the character that bears it. Each test writes
 * its ustates as text with the Logic helper, loads them with Define, adds them with Add and lets
 * time pass with Run. Results are read from Sum, which holds the combined modifiers, or from the
 * player itself. Change measures a difference in HP around an action, and After places the
 * character so that logics bound to a position can be seen. Several tests reuse one player step by
 * step, so the order of their assertions matters.
 */
namespace Orvel.Tests;

public sealed class UstateLogicTests : UstateStage
{
    /// <summary>
    /// Without parameters the Params element is left out altogether, so those logics also show that
    /// it may be missing.
    /// </summary>
    static string Logic(string type, float value, string fps = "") =>
        $"""<Logic type="{type}" ValueConst="{value}">{(fps == "" ? "" : $"<Params {fps}/>")}</Logic>""";

    /// <summary>
    /// Values are rounded down, not towards zero: -2.5 becomes -3, and "-" turns 3.7 into -3.7 and
    /// then -4. A percentage is first freed of float noise, as 1.05f is slightly less than 1.05 and
    /// must not become 104%, nor may -0.15 become -16%. Infinity ends at the largest int and NaN at
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("", 2.9f, "2")]
    [InlineData("+", 2.9f, "+2")]
    [InlineData("+", 0f, "+0")]
    [InlineData("+", -2.5f, "-3")]
    [InlineData("-", 3.7f, "-4")]
    [InlineData("%", 0.155f, "15%")]
    [InlineData("%+", 0.155f, "+15%")]
    [InlineData("+%", -0.2f, "-20%")]
    [InlineData("-%", 0.2f, "-20%")]
    [InlineData("-%", 0.15f, "-15%")]
    [InlineData("%", 1.05f, "105%")]
    [InlineData("%", float.PositiveInfinity, "2147483647%")]
    [InlineData("%", float.NaN, "0%")]
    public void Values_of_ustates_are_written_as_whole_numbers(string format, float value, string text) =>
        Assert.Equal(text, UstateLogic._GetValueTextIntDefault(format, value));

    [Fact]
    public void The_modifiers_of_several_ustates_add_up_each_kind_in_its_own_way()
    {
        Define(
            $"""
            <Ustate id="1">{Logic("ACRatio", 0.1f)}{Logic("FuryGain", 2)}{Logic("BatiLB", 3)}{Logic(
                "BehitDamageClampMax",
                0.3f
            )}{Logic("BehitEffect", 1, "Effect=\"first\"")}
              {Logic("HPMaxRatio", 0.5f)}{Logic("HPRClamp", 1, "Min=\"0.1f\" Max=\"0.5f\"")}{Logic(
                "SKCCDR",
                -0.2f,
                "chain=\"1,5,20\""
            )}{Logic("SKCSpeed", 1, "chain=\"5\"")}
              {Logic("ModelScale", 1.5f, "Scale=\"1,2,1\"")}{Logic(
                "ConditionalAddDamage",
                2,
                "flag=\"3i\" dam=\"0.5f\""
            )}{Logic("ConditionalAddDamage", 2, "flag=\"13i\" dam=\"1f\"")}</Ustate>
            <Ustate id="2">{Logic("ACRatio", 0.2f)}{Logic("FuryGain", 0.5f)}{Logic("BatiLB", 5)}{Logic(
                "BehitDamageClampMax",
                0.2f
            )}{Logic("BehitEffect", 1, "Effect=\"second\"")}
              {Logic("HPClamp", 1, "Min=\"50f\"")}{Logic(
                "AttackBoxExtendsAdd",
                1,
                "min=\"-1,0,x\" max=\"1,2\""
            )}</Ustate>
            """
        );
        Add(1);
        // The shares 0.1 and 0.5 are taken of the 1000 HP without the bonus, although HPMaxRatio
        // raises the maximum to 1500 in the same ustate.
        Assert.Equal((100f, 500f, 1500f), (Sum.fHPClampMin, Sum.fHPClampMax, player.mAttr!.GetMaxHp()));
        Add(2);
        // Ratios add to 1: 1 + 0.1 + 0.2. FuryGain multiplies: 2 * 0.5 = 1. Of the lower bounds
        // the highest counts, of the damage caps the lowest, and the first hit effect keeps its
        // place against a later one.
        Assert.Equal(1.3f, MathF.Round(Sum.fAttackRatio, 4));
        Assert.Equal(1f, Sum.fFuryGainRateMul);
        Assert.Equal(5f, Sum.fBatiLowerBound);
        Assert.Equal(0.2f, Sum.fBehitDamageClampMax);
        Assert.Equal("first", Sum.sBehitEffectOverride);
        // The later clamp replaces the earlier one as a whole. Its missing Max is read as 0 and
        // the former 500 is not kept.
        Assert.Equal((50f, 0f), (Sum.fHPClampMin, Sum.fHPClampMax));
        Assert.Equal(-0.2f, Sum.arSkc[1].fCDR);
        Assert.Equal(0f, Sum.arSkc[2].fCDR);
        Assert.Equal(-0.2f, Sum.arSkc[5].fCDR);
        Assert.Equal(2f, Sum.arSkc[5].fSkillSpeed);
        // Slot 5 has both a cool down ratio and double speed: (1 - 0.2) / 2 = 0.4, which is a
        // change of -0.6. The slots 17 and -1 give 0 instead of failing.
        Assert.Equal(
            [-0.2f, 0, -0.6f, 0, 0],
            [.. new[] { 1, 2, 5, 17, -1 }.Select(slot => MathF.Round(Mgr.GetSkillChainCDRAdd(slot), 4))]
        );
        // The value multiplies the vector: 1.5 * (1, 2, 1).
        Assert.Equal(new Vector3(1.5f, 3, 1.5f), Sum.vModelScaleMul);
        // The parameter dam times the value, 0.5 * 2. The logic for flag 13 must not add to flag
        // 3.
        Assert.Equal(1f, Sum.arSpecFlagAddDam[3]);
        // The "x" cannot be read as a number and counts as 0, while a vector of two parts instead
        // of three is dropped as a whole.
        Assert.Equal(new Vector3(-1, 0, 0), Sum.vAttackBoxExtendsMinAdd);
        Assert.Equal(Vector3.Zero, Sum.vAttackBoxExtendsMaxAdd);
        Assert.Equal(Sum.vModelScaleMul, player.GetVisualRoot().LocalScale);
        // Each kind must return to its own neutral value, which is 1 for ratios and for the damage
        // cap, and an empty text for the effect.
        Mgr.RemoveAll();
        Assert.Equal(1f, Sum.fAttackRatio);
        Assert.Equal(1f, Sum.fBehitDamageClampMax);
        Assert.Equal("", Sum.sBehitEffectOverride);
        Assert.Equal(1000f, player.mAttr.GetMaxHp());
    }

    /// <summary>By how much the character's HP has changed.</summary>
    float Change(Action what)
    {
        float before = player.GetHP();
        what();
        return MathF.Round(player.GetHP() - before, 2);
    }

    [Fact]
    public void HP_changes_at_once_by_a_value_or_a_share_and_counts_for_the_casters_combo()
    {
        Define(
            $"""
            <Ustate id="1">{Logic("HP", -300)}</Ustate><Ustate id="2">{Logic(
                "HPRatio",
                -0.1f
            )}</Ustate><Ustate id="3">{Logic("HPRatioCur", -0.1f)}</Ustate>
            """
        );
        var caster = NewPlayer(2, 2);
        caster.mBattleUser = new();
        // A small hit starts the caster's combo with a total of 1, to which the loss of 300 is
        // then added.
        caster.mBattleUser.mPlayerCombo.ProcPlayerCombo(new() { fDamage = 1, HitPro = new() });
        Assert.Equal(-300, Change(() => Add(1, caster: caster)));
        Assert.Equal(1 + 300, caster.mBattleUser.mPlayerCombo.nTotalComboDam);
        Assert.Equal(-300, Change(() => Add(1)));
        // Two losses of 300 have left 400. HPRatio takes a tenth of the maximum of 1000, not of
        // what is left.
        Assert.Equal(-100, Change(() => Add(2)));
        Assert.Equal(-30, Change(() => Add(3))); // a tenth of the 300 that are left
    }

    /// <summary>A tick comes every half second, and brings half of the value.</summary>
    [Fact]
    public void HP_and_SP_change_in_ticks_with_one_more_at_the_end()
    {
        Define(
            $"""
            <Ustate id="4">{Logic("HPOT", -10)}</Ustate><Ustate id="5">{Logic(
                "HPFAttOT",
                -1
            )}</Ustate><Ustate id="6">{Logic("SPAddOT", 10)}</Ustate>
            """
        );
        // Four ticks of 5 fall into the 2 s, and the end brings a fifth.
        Assert.Equal(
            -25,
            Change(() =>
            {
                Add(4, 2);
                Run(2.25f, 0.25f);
            })
        );
        // One long step of 1.2 s covers two ticks but deals just one. The second is made up by the
        // next update, however short it is.
        Assert.Equal(
            -5,
            Change(() =>
            {
                Add(4, 9);
                Run(1.2f, 1.2f);
            })
        );
        Assert.Equal(-5, Change(() => Run(0.1f)));
        // Done outside of Change, so that the tick at the end does not count in the next
        // measurement.
        Mgr.RemoveAll();
        Assert.Equal(
            -25, // half of the attack
            Change(() =>
            {
                Add(5, 9, caster: player);
                Run(0.5f);
            })
        );

        Add(6, 9);
        // Unlike HP, SP gets both ticks of the long step at once, 2 * 5. The removal brings the
        // last 5.
        Run(1.2f, 1.2f);
        Assert.Equal(10, player.GetSP(0));
        Mgr.Remove(6);
        Assert.Equal(15, player.GetSP(0));
    }

    [Fact]
    public void A_ustate_can_bring_another_at_a_hit_and_share_the_damage_with_friends()
    {
        Define(
            $"""
            <Ustate id="1">{Logic("BeHitAddUs", 1, "Ustate=\"9i\" Dur=\"5f\" Str=\"1f\"")}{Logic(
                "ShareDamage",
                0.5f,
                "Ustate=\"9i\" Dur=\"5f\""
            )}</Ustate>
            <Ustate id="9"/>
            """
        );
        var friend = NewPlayer(2, 1);
        friend.mAttr!.OverrideBattleAttr(new() { hp = 100 });
        var fps = new FunctionParamSet("a=1");
        // The bearer is handed over together with the friend and must not be given a share of its
        // own damage.
        fps.Set("b", player);
        fps.Set("c", friend);
        Add(1, fps: fps);
        // The share is taken of damage and extra damage together: 0.5 * (20 + 4) = 12. The
        // notification does not deal the hit itself, so the bearer keeps its 1000 HP.
        Mgr.NotifyBehit(new() { fDamage = 20, fDamageExtra = 4 });
        Assert.True(Mgr.UstateExist(9));
        Assert.True(friend.mUstateMgr!.UstateExist(9));
        Assert.Equal(100 - 0.5f * 24, friend.GetHP());
        Assert.Equal(1000f, player.GetHP());
    }

    [Fact]
    public void A_ustate_raises_the_damage_of_hits_with_its_tag_and_never_lowers_it()
    {
        Define(
            $"""
            <Ustate id="2">{Logic("DamageTag", 0.2f, "tags=\"fire\"")}{Logic("DamageTag", -1, "tags=\"fire\"")}{Logic(
                "DamageTag",
                1,
                "tags=\"ice\""
            )}</Ustate>
            """,
            "fire,ice"
        );
        Add(2);
        // Mask 1 is the first tag of the list given to Define, "fire". Of its two logics 0.2
        // counts and -1 does not, and "ice" does not fit, so the extra damage is 100 * 0.2.
        var hit = new PlayerHitResult
        {
            fDamage = 100,
            HitPro = new() { nDamageTagMask = 1 },
        };
        Mgr.NotifyHitPreCalc(hit);
        Assert.Equal(20, hit.fDamageExtra);
    }

    /// <summary>
    /// Gives the character the ustate at the origin, moves it to a position, and returns where it is a step later.
    /// </summary>
    Vector3 After(int id, Vector3 pos, object? caster = null)
    {
        player.SetPos(default);
        // The ustate has to be added before the move, as the place where it begins is the centre
        // that ConstrainXZ holds to.
        Add(id, caster: caster);
        player.SetPos(pos);
        Run(0.1f);
        return player.GetPos();
    }

    [Fact]
    public void A_ustate_can_keep_a_character_near_where_it_began()
    {
        Define(
            $"""<Ustate id="1">{Logic("ConstrainXZ", 3)}</Ustate><Ustate id="2">{Logic("ConstrainXZ", 0)}</Ustate>"""
        );
        // A point 5 away is drawn back to the radius 3, and the height of 2 is left alone. A
        // radius of 0 holds the character on the spot.
        Assert.Equal(new(3, 2, 0), After(1, new(5, 2, 0)));
        Mgr.RemoveAll();
        Assert.Equal(new(0, 2, 0), After(2, new(1, 2, 0)));
    }

    [Fact]
    public void A_ustate_can_turn_a_character()
    {
        Define($"""<Ustate id="3">{Logic("Rotate", 90)}</Ustate>""");
        After(3, default);
        Assert.Equal(9, player.GetFace(), 3); // 90 degrees a second, for 0.1 s
    }

    [Fact]
    public void A_ustate_can_draw_a_character_to_its_caster()
    {
        Define($"""<Ustate id="4">{Logic("BindToCaster", 1, "distance=\"2f\" bindface=\"2i\"")}</Ustate>""");
        var caster = NewPlayer(2, 2);
        caster.SetPos(new(5, 0, 0));
        // The caster is at X 5. The first step draws the character by 2, as given in distance, and
        // turns it to 90 degrees, towards the caster. The face is read after the step because
        // tuple parts are evaluated in order.
        Assert.Equal((new Vector3(2, 0, 0), 90f), (After(4, default, caster), player.GetFace()));
        Run(0.3f);
        // It ends 1 before the caster, which matches the value of the logic.
        Assert.Equal(new(4, 0, 0), player.GetPos());
    }

    [Theory]
    [InlineData("BindToCaster", "distance=\"1f\"")]
    [InlineData("ConstrainXZ", "ConstrainToCaster=\"1\"")]
    public void A_ustate_holds_nobody_at_a_caster_that_is_switched_off(string logic, string parameters)
    {
        Define($"""<Ustate id="4">{Logic(logic, 1, parameters)}</Ustate>""");
        var caster = NewPlayer(2, 2);
        caster.SetPos(new(5, 0, 0));
        // First a check that the logic does move the character while the caster is active.
        // Otherwise the standstill below would prove nothing.
        Assert.NotEqual(default, After(4, default, caster));
        caster.Node.Active = false;
        player.SetPos(default);
        Run(0.3f);
        Assert.Equal(default, player.GetPos());
    }

    /// <summary>
    /// Both orders are needed: the later ustate ending first must uncover the earlier one, and the
    /// earlier one ending first must change nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void Replacements_levels_and_AIs_of_ustates_last_until_the_last_of_them_ends(int first, int second)
    {
        // Ustate 1 turns everything into 11 and ustate 2 into 12, so each value tells which of
        // them is in force.
        string Gifts(int to) =>
            Logic("HitProReplace", 1, $"From=\"10i\" To=\"{to}i\"")
            + Logic("ShootReplace", 1, $"From=\"10i\" To=\"{to}i\"")
            + Logic("EffectReplace", 1, $"From=\"a\" To=\"b{to}\"")
            + Logic("PlayerAttrLvl", 1, $"attr=\"5i\" lvl=\"{to}i\"")
            + Logic("AI", 1, $"AI=\"s/{to}\"");
        Define($"""<Ustate id="1">{Gifts(11)}</Ustate><Ustate id="2">{Gifts(12)}</Ustate>""");
        (int, int, string, int, string) Now() =>
            (
                player.mReplaceMgr.TransHitPro(10),
                player.mReplaceMgr.TransShoot(10),
                player.mReplaceMgr.TransEffectByName("a"),
                player.mAttrLvlOverride.GetLvl(5),
                player.mAI!.sAIName
            );
        player.sDefaultAIName = "s/Base";

        for (int time = 0; time < 2; time++) // the second time with reused logics
        {
            // What scripts have set themselves comes back at the end.
            player.SetLvlOverride(5, 3);
            player.mReplaceMgr.AddShootReplace(10, 13);
            Add(1);
            Add(2);
            var leading = player.mAI;
            Assert.Equal((12, 12, "b12", 12, "s/12"), Now());

            Mgr.Remove(first);
            // The ustate removed second is the one still there, so 2 leaves 12 and 1 leaves 11.
            int left = 10 + second;
            Assert.Equal((left, left, $"b{left}", left, $"s/{left}"), Now());
            Assert.Equal(second == 2, player.mAI == leading); // an AI that goes on does not begin anew
            Mgr.Remove(second);
            // The level 3 and the shoot 13 were set before the ustates came and are uncovered
            // again. The hit and the effect had no earlier replacement and fall back to
            // themselves.
            Assert.Equal((10, 13, "a", 3, "s/Base"), Now());
        }
        // What was set by hand is taken away, so that the last check sees the bare values, with -1
        // for no level.
        player.mAttrLvlOverride.ClearLvl(5);
        player.mReplaceMgr.RemoveShootReplace(10, 13);
        Add(1);
        Mgr.RemoveAllQuiet();
        Assert.Equal((10, 10, "a", -1, "s/11"), Now()); // the quiet removal starts no other AI
    }

    [Fact]
    public void The_AI_of_a_ustate_leads_until_its_end_and_no_AI_leads_a_corpse()
    {
        Define(
            $"""<Ustate id="1">{Logic("AI", 1, "AI=\"x\" Mode=\"Append\"")}</Ustate><Ustate id="2">{Logic("AI", 1)}</Ustate>"""
        );
        player.sDefaultAIName = "s/Base";
        Add(1);
        // Append puts the name behind that of the default AI, instead of replacing it.
        Assert.Equal("s/Basex", player.mAI!.sAIName);
        Mgr.Remove(1);
        Assert.Equal("s/Base", player.mAI.sAIName);
        // Ustate 2 names no AI in its text and takes it from the parameters given when it is
        // added.
        Add(2, fps: "AI=s/Given");
        Assert.Equal("s/Given", player.mAI.sAIName);
        // The blow is larger than the 1000 HP. OnHPZero then removes the ustates, and the end of
        // the AI logic must not bring the default AI back as it did above.
        player.DealDamage(-2000, 0, null);
        player.OnHPZero(false);
        Assert.Equal((0, "", false), (Mgr.Count, player.mAI.sAIName, player.mAI.bAIInitOK));
    }

    [Fact]
    public void A_ustate_changes_cool_downs_and_hit_protection_once()
    {
        Define(
            $"""<Ustate id="1">{Logic("SKCCDChange", -2, "chain=\"3,5\"")}{Logic("PPFly", 4)}{Logic("PPHitBack", -4)}</Ustate>"""
        );
        player.mBattleSkills = new(player);
        player.mBehitRec = new(player);
        var (cooling, ready) = (
            player.mBattleSkills.arSkillChain[5] = new(),
            player.mBattleSkills.arSkillChain[3] = new()
        );
        // The cool down has to run before the ustate is added, since the change is applied once,
        // at that moment: 3 - 2 = 1. The other chain is at 0 and would go to -2.
        cooling.SetChainCoolDown(3);
        Add(1);
        // The value is added to what is left, which does not fall below 0.
        Assert.Equal(1f, cooling.fCoolDownRemain);
        Assert.Equal(0f, ready.fCoolDownRemain);
        Assert.Equal(4f, player.mBehitRec.mRecBeHitFly.fProtectPAcc);
        // A negative change on a protection value of 0 leaves it at 0.
        Assert.Equal(0f, player.mBehitRec.mRecBeHitGround.fProtectPAcc);
    }
}
