namespace Orvel.Tests;

public sealed class SkillConfTests : ActStage
{
    static string Row(params (int Cell, object Value)[] cells)
    {
        string[] row = new string[32];
        Array.Fill(row, "");
        row[14] = "1";
        foreach (var (cell, value) in cells)
            row[cell] = value.ToString()!;
        return string.Join('\t', row);
    }

    static void Load(string attr, params string[] details) =>
        FillConfig(("SkillDetail", "header\n" + string.Join('\n', details)), ("SkillAttr", "header\n" + attr));

    [Fact]
    public void A_character_gets_the_last_variant_that_it_qualifies_for()
    {
        Load(
            "",
            Row((0, 7), (1, 105), (3, "plain")),
            Row((0, 7), (3, "grown"), (4, 12), (5, 3)),
            Row((0, 7), (3, "master"), (4, 12), (5, 6)),
            string.Join('\t', Enumerable.Repeat("7", 18)),
            string.Join('\t', Enumerable.Repeat("8", 19))
        );
        string? Name(int level)
        {
            player.SetLvlOverride(12, level);
            return SkillItem.FindSkillDetailByIdxAndRole(player, 7)?.name;
        }
        Assert.Equal(("plain", "grown", "master"), (Name(1), Name(4), Name(7)));
        Assert.Equal(
            (3, 1, "plain"),
            (
                SkillConfMgr.Instance.GetListByIdx(7).Count,
                SkillConfMgr.Instance.GetListByClsType(105, -1).Count,
                SkillConfMgr.Instance.GetFirstSkillDetail(7)!.name
            )
        );
        Assert.Equal(
            (8f, 0),
            (
                SkillConfMgr.Instance.GetFirstSkillDetail(8)!.hitaddfuryp,
                SkillConfMgr.Instance.GetFirstSkillDetail(8)!.nShowDrag
            )
        );
        Assert.Null(SkillItem.FindSkillDetailByIdxAndRole(player, 9));
    }

    [Fact]
    public void A_level_that_a_ustate_lends_changes_the_skills_for_as_long_as_it_lasts()
    {
        string plain = Row((0, 7), (1, 105), (2, 2), (3, "plain"));
        string grown = Row((0, 7), (3, "grown"), (4, 12), (5, 3));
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
        Assert.Equal(("grown", 5), (slot.FirstSkill.skdetail.name, slot.fCoolDownRemain));
        player.mUstateMgr.Remove(1);
        Assert.Equal(("plain", 5), (slot.FirstSkill.skdetail.name, slot.fCoolDownRemain));
    }

    [Fact]
    public void Damage_grows_between_the_rows_of_a_level_table()
    {
        Load("105\t1\tone\t1\t1\t0\n106\t1\talone\t5\t2\t0\n105\t1\tten\t10\t1.9\t9");
        SkillAttrConf? At(int cls, int level) => SkillConfMgr.Instance.GetSkillAttr(cls, 1, level);
        Assert.Equal(
            (1.3f, 3f, 4, "one"),
            (MathF.Round(At(105, 4)!.damrate, 4), At(105, 4)!.damadd, At(105, 4)!.lvl, At(105, 4)!.name)
        );
        Assert.Equal(("ten", null, null), (At(105, 10)!.name, At(105, 11), At(105, 0)));
        Assert.Equal((2f, 0f), (At(106, 0)!.damrate, At(107, 1)!.damrate));
        Assert.Equal((5, 9f), (SkillConfUtils.AttrLerp(1, 10, 1, 9, 5), SkillConfUtils.AttrLerp(1f, 11, 1, 6, 5)));
    }

    [Fact]
    public void A_skill_reads_its_costs_mutes_states_and_texts()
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
        var skill = SkillItem.CreateTempSkillItem(7, player);
        Assert.Equal(
            (2, 30f, -1, 0f),
            (
                skill.skdetail!.requiresp.index,
                skill.skdetail.requiresp.value,
                skill.skdetail.costsp.index,
                skill.skdetail.costsp.value
            )
        );
        Assert.Equal((17, 1.5f, 0.2f), (skill.arMute.Length, skill.arMute[3], skill.arMute[16]));
        Assert.Equal("hits for 105%+20 each 8 s", skill.GetDescWithDamage());
        Assert.Equal(
            (304, 0.3f, 1f, 5),
            (
                skill.GetActUstate(0)!.idx,
                skill.GetActUstate(0)!.dur,
                skill.GetActUstate(0)!.str,
                skill.GetActUstate(1)!.idx
            )
        );
        Assert.Equal((null, null), (skill.GetActUstate(2), skill.GetHitUstate(0)));
        var copy = skill.Clone();
        copy.skattr!.damrate = 9;
        Assert.Equal(1.05f, skill.skattr!.damrate);
    }

    [Fact]
    public void The_small_tables_answer_what_they_know()
    {
        FillConfig(
            ("SkillRecommand", "<All><Skill id='5' next='6,7,x'/></All>"),
            ("MP", "h\na\tb\t2.5\na\tb"),
            ("TechDeviceConf", "h\n1\t2\thello\n2\t3\tbye\nnote")
        );
        var next = SkillChainRecommandConfMgr.Instance.GetByIndex(5)!;
        Assert.Equal([6, 7, 0], next.arNext!);
        Assert.Equal((true, false), (next.HasNextFor(7), next.HasNextFor(8)));
        Assert.Null(SkillChainRecommandConfMgr.Instance.GetByIndex(9));
        Assert.Equal((2.5f, 0f), (MPRegenConfMgr.Instance.fRegenByTime, MPRegenConfMgr.Instance.fRegenByBeHit));
        Assert.Equal(
            ("hello", null),
            (
                TechDeviceConf.Instatnce().GetRandomConfByStage(2)!.content,
                TechDeviceConf.Instatnce().GetRandomConfByStage(0)
            )
        );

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
