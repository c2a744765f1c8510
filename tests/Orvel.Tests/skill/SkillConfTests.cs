/*
 * Checks how the skill tables and their relatives are parsed, and what the game computes from
 * them. Most tests build tab-separated rows by cell number, load them through FillConfig and query
 * the managers, which are shared singletons, so each test loads the tables it needs itself. The
 * cases centre on short rows, missing cells, unknown keys, and levels between or outside the rows.
 * Others follow skill variants on a player, the cloning of a skill and the combat power formula.
 */
namespace Orvel.Tests;

public sealed class SkillConfTests : ActStage
{
    /// <summary>
    /// Builds a row of 32 cells that are empty but for those given and cell 14, which is "1" unless
    /// a caller overrides it. Naming cells by number keeps each test to the columns it is about.
    /// </summary>
    static string Row(params (int Cell, object Value)[] cells)
    {
        string[] row = new string[32];
        Array.Fill(row, "");
        row[14] = "1";
        foreach (var (cell, value) in cells)
            row[cell] = value.ToString()!;
        return string.Join('\t', row);
    }

    /// <summary>
    /// The leading header line is skipped by the reader, so the first real row must come second.
    /// </summary>
    static void Load(string attr, params string[] details) =>
        FillConfig(("SkillDetail", "header\n" + string.Join('\n', details)), ("SkillAttr", "header\n" + attr));

    /// <summary>Three variants of skill 7, and two short rows.</summary>
    static void LoadVariants() =>
        Load(
            "",
            Row((0, 7), (1, 105), (3, "plain")),
            Row((0, 7), (3, "grown"), (4, 12), (5, 3)),
            Row((0, 7), (3, "master"), (4, 12), (5, 6)),
            string.Join('\t', Enumerable.Repeat("7", 18)),
            string.Join('\t', Enumerable.Repeat("8", 19))
        );

    [Fact]
    public void A_character_gets_the_last_variant_that_it_qualifies_for()
    {
        LoadVariants();
        string? Name(int level)
        {
            // Overrides the level of attribute 12, which cell 4 of the variants names; cell 5
            // holds the level that they ask for.
            player.SetLvlOverride(12, level);
            return SkillItem.FindSkillDetailByIdxAndRole(player, 7)?.name;
        }
        // Level 1 meets neither demand and stays at plain, and 4 reaches the 3 of grown. Level 7
        // satisfies both 3 and 6, and the later row wins, so the order of rows in the table
        // matters.
        Assert.Equal(("plain", "grown", "master"), (Name(1), Name(4), Name(7)));
        Assert.Null(SkillItem.FindSkillDetailByIdxAndRole(player, 9));
    }

    [Fact]
    public void A_row_of_a_skill_needs_19_cells_and_the_others_may_be_missing()
    {
        LoadVariants();
        // Skill 7 has four lines in the table, but the one with 18 cells is dropped and three
        // remain. Only plain names class 105, hence the single entry for that class.
        Assert.Equal(
            (3, 1, "plain"),
            (
                SkillConfMgr.Instance.GetListByIdx(7).Count,
                SkillConfMgr.Instance.GetListByClsType(105, -1).Count,
                SkillConfMgr.Instance.GetFirstSkillDetail(7)!.name
            )
        );
        // The row of skill 8 has just the 19 cells it needs. The last of them is still read as 8,
        // while a column beyond the end gives 0 instead of failing.
        Assert.Equal(
            (8f, 0),
            (
                SkillConfMgr.Instance.GetFirstSkillDetail(8)!.hitaddfuryp,
                SkillConfMgr.Instance.GetFirstSkillDetail(8)!.nShowDrag
            )
        );
    }

    [Fact]
    public void A_level_that_a_ustate_lends_changes_the_skills_for_as_long_as_it_lasts()
    {
        string plain = Row((0, 7), (1, 105), (2, 2), (3, "plain"));
        string grown = Row((0, 7), (3, "grown"), (4, 12), (5, 3));
        // The ustate lends 3 levels of attribute 12, exactly what grown asks for, so the bound is
        // met by equality.
        FillConfig(
            ("SkillDetail", $"header\n{plain}\n{grown}"),
            (
                "Ustate",
                """<Ustates><Ustate id="1"><Logic type="PlayerAttrLvl"><Params attr="12i" lvl="3i"/></Logic></Ustate></Ustates>"""
            )
        );
        UstateConfigMgr.Instance.ReloadConf();
        player.mOwner = new PlayerMajor(new GameRole(new() { Cls = 105 }), null);
        player.mUstateMgr = new(player);
        player.mBattleSkills = new(player);
        player.mBattleSkills.BuildNonItemSkillChain();
        PlayerSkillChain slot = player.mBattleSkills.GetChainByIndex(2)!;
        slot.SetChainCoolDown(5);

        Assert.Equal("plain", slot.FirstSkill!.skdetail!.name);
        player.mUstateMgr.AddUstate(1, 9, 1, 1, null, null);
        // No update runs in between, so adding the ustate must itself swap the row behind the
        // slot's skill. The cooldown belongs to the slot and must survive the swap, or a player
        // could reset it by gaining and losing a level.
        Assert.Equal(("grown", 5), (slot.FirstSkill.skdetail.name, slot.fCoolDownRemain));
        player.mUstateMgr.Remove(1);
        Assert.Equal(("plain", 5), (slot.FirstSkill.skdetail.name, slot.fCoolDownRemain));
    }

    [Fact]
    public void Damage_grows_between_the_rows_of_a_level_table()
    {
        // The row of class 106 stands between the two of class 105, so neighbours have to be found
        // by class and skill and not by their place in the file.
        Load("105\t1\tone\t1\t1\t0\n106\t1\talone\t5\t2\t0\n105\t1\tten\t10\t1.9\t9");
        SkillAttrConf? At(int cls, int level) => SkillConfMgr.Instance.GetSkillAttr(cls, 1, level);
        // Level 4 is 3/9 of the way from 1 to 10: the rate is 1 + 0.9 x 3/9 = 1.3 and the addition
        // 9 x 3/9 = 3. The name is not blended and comes from the lower row.
        Assert.Equal(1.3f, MathF.Round(At(105, 4)!.damrate, 4));
        Assert.Equal(3f, At(105, 4)!.damadd);
        Assert.Equal(4, At(105, 4)!.lvl);
        Assert.Equal("one", At(105, 4)!.name);
        // A level with a row of its own gives that row, and levels outside the table's 1 to 10
        // give null.
        Assert.Equal(("ten", null, null), (At(105, 10)!.name, At(105, 11), At(105, 0)));
        // A lone row serves even a level below its own, here 0 against 5. A class without rows
        // gets an object with a rate of 0, not null.
        Assert.Equal((2f, 0f), (At(106, 0)!.damrate, At(107, 1)!.damrate));
        // The whole-number form drops the fraction: 1 + 9 x 4/8 = 5.5 becomes 5. The other form
        // keeps it: 1 + 10 x 4/5 = 9.
        Assert.Equal((5, 9f), (SkillConfUtils.AttrLerp(1, 10, 1, 9, 5), SkillConfUtils.AttrLerp(1f, 11, 1, 6, 5)));
    }

    SkillItem Skill()
    {
        Load(
            "105\t2\ta\t1\t1.05\t20",
            Row(
                (0, 7),
                (1, 105),
                (2, 2),
                (8, "hits for #dam# each #cd# s|more"),
                (15, "spindex=2i;v=30f"),
                (23, 8),
                (25, "all=0.2,3=1.5,99=7,junk"),
                (28, "304,0.3;5")
            )
        );
        return SkillItem.CreateTempSkillItem(7, player);
    }

    [Fact]
    public void A_skill_reads_its_costs_mutes_ustates_and_texts()
    {
        var skill = Skill();
        Assert.Equal(2, skill.skdetail!.requiresp.index);
        Assert.Equal(30f, skill.skdetail.requiresp.value);
        // The cell for the cost is empty, which reads as index -1 with a value of 0, so that "no
        // cost" differs from a cost in SP 0.
        Assert.Equal(-1, skill.skdetail.costsp.index);
        Assert.Equal(0f, skill.skdetail.costsp.value);
        // "all" fills the 17 entries with 0.2 and "3" then replaces one. Index 99 lies outside the
        // array and "junk" has no value, and both are passed over.
        Assert.Equal((17, 1.5f, 0.2f), (skill.arMute.Length, skill.arMute[3], skill.arMute[16]));
        // The rate 1.05 is written as 105%, followed by the flat 20; #cd# takes the 8 from cell
        // 23. The text after the bar is left out.
        Assert.Equal("hits for 105%+20 each 8 s", skill.GetDescWithDamage());
        Assert.Equal(304, skill.GetActUstate(0)!.idx);
        Assert.Equal(0.3f, skill.GetActUstate(0)!.dur);
        // The cell "304,0.3" gives no strength, so it defaults to 1. An index past the list, or an
        // empty list, gives null.
        Assert.Equal(1f, skill.GetActUstate(0)!.str);
        Assert.Equal(5, skill.GetActUstate(1)!.idx);
        Assert.Equal((null, null), (skill.GetActUstate(2), skill.GetHitUstate(0)));
    }

    [Fact]
    public void A_copied_skill_has_attributes_of_its_own()
    {
        var skill = Skill();
        var copy = skill.Clone();
        copy.skattr!.damrate = 9;
        Assert.Equal(1.05f, skill.skattr!.damrate);
    }

    [Fact]
    public void A_skill_recommends_the_next_ones()
    {
        FillConfig(("SkillRecommand", "<All><Skill id='5' next='6,7,x'/></All>"));
        var next = SkillChainRecommandConfMgr.Instance.GetByIndex(5)!;
        // The unreadable "x" becomes 0 and keeps its place, so the array is as long as the list in
        // the table.
        Assert.Equal([6, 7, 0], next.arNext!);
        Assert.Equal((true, false), (next.HasNextFor(7), next.HasNextFor(8)));
        Assert.Null(SkillChainRecommandConfMgr.Instance.GetByIndex(9));
    }

    [Fact]
    public void The_rates_at_which_SP_comes_back_are_read_and_a_missing_one_is_0()
    {
        FillConfig(("MP", "h\na\tb\t2.5\na\tb"));
        // The first row below the header gives the rate by time and the second the rate for being
        // hit, so their order carries the meaning, not the labels.
        Assert.Equal((2.5f, 0f), (MPRegenConfMgr.Instance.fRegenByTime, MPRegenConfMgr.Instance.fRegenByBeHit));
    }

    [Fact]
    public void The_tech_ball_says_a_text_for_the_stage_of_its_device()
    {
        FillConfig(("TechDeviceConf", "h\n1\t2\thello\n2\t3\tbye\nnote"));
        // Only one row has stage 2, which makes the random choice certain. The line "note" is too
        // short for a row and must not disturb the others.
        Assert.Equal("hello", TechDeviceConf.Instatnce().GetRandomConfByStage(2)!.content);
        Assert.Null(TechDeviceConf.Instatnce().GetRandomConfByStage(0));
    }

    [Fact]
    public void The_combat_power_is_the_weighted_sum_of_the_attributes()
    {
        var weights = new Config.AttrCombat();
        foreach (var (type, weight) in new[] { (ATTR_ATK, 10), (ATTR_DEF, 5), (ATTR_HP, 1), (ATTR_CRIR, 2000) })
            weights.Item.Add(
                new AttrCombatRow
                {
                    Lvl = 20,
                    Type = type,
                    Weight = weight,
                }
            );
        AttrCombatConf.Instance.SetConfig(weights);
        // (10 x 1000 + 5 x 500 + 20000 + 2000 x 1500) / 10000, for a crit rate of 1500 in 10000
        Assert.Equal(
            (303, 0, int.MaxValue),
            (
                AttrCombatConf.Instance.GetCombatSimple(20, 1000, 500, 20000, 0.15f, 0, 0),
                AttrCombatConf.Instance.GetCombatSimple(21, 1000, 500, 20000, 0.15f, 0, 0),
                AttrCombatConf.Instance.GetCombatSimple(20, int.MaxValue, 0, int.MaxValue, 1e9f, 0, 0)
            )
        );
    }
}
