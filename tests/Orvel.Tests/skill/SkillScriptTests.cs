/*
 * Follows skills and battle items from their tables through a running fight to the Lua scripts
 * that hear of them. The constructor loads the tables, defines the script handlers and enters a
 * fight with one hero; the handlers write what they are told into a global list. Tests then invoke
 * a skill or add an item and compare that list, read through Heard, with the state of the hero.
 * The remaining tests call C# methods from Lua and check the values that come back.
 */
namespace Orvel.Tests;

/// <summary>Skills and battle items from their tables, as the scripts of a battle meet them.</summary>
public sealed class SkillScriptTests : FightState
{
    /// <summary>
    /// The note function looks up the global list at each call, so Heard can swap in a new table
    /// and later notes still arrive. Pre returns true for skill 13 alone, which sets it apart from
    /// 12.
    /// </summary>
    const string Scripts = """
        heard = {}
        local function note(...) heard[#heard + 1] = table.concat({...}, ":") end
        Role105 = {new = function() return {mt = Role105} end}
        function Role105:Pre(skill, chain) note("pre", skill.idx, chain.mChainType) return skill.idx == 13 end
        function Role105:OnSkillBattleStart_11(chain, skill) note("battle", skill.idx) end
        function Role105:OnSkillEnd_14(chain) note("end", chain.mChainType) end
        BattleItemOP = {Grow = function(owner, item, options) note("op", item.stack, options:GetI("by", 0)) end}
        On = {
          InitBattlePlayers = function(battle)
            battle:CreateSelfBattleUser(UserSelf.Cur)
            battle:BuildPVESelfPlayerList_Default(UserSelf.Cur)
          end,
          SummonSkillTrigger = function(battle, hero, skill) note("summon", skill.idx) end,
        }
        """;

    /// <summary>
    /// Static, because the call to the base constructor uses it and no instance field can be read
    /// there. Skill 11 has two rows that differ in act and in the item they need, the later one
    /// being the variant.
    /// </summary>
    static readonly string skillRows = string.Join(
        '\n',
        "head",
        Row(11, 1, 200),
        Row(11, 1, 201, item: 7),
        Row(12, 2, 0, "Pre"),
        Row(13, 3, 200, "Pre"),
        Row(14, 4, 200, held: 0.2f)
    );

    readonly PlayerObj hero;

    public SkillScriptTests()
        : base(
            ("SkillDetail", skillRows),
            ("BattleItemBase", "head\n7\t1\tmight\t0\t\t\t\t\t0\t9\t\t0\t9,2\tGrow\tby=3"),
            ("Ustate", """<All><Ustate id="9" MaxOverlap="9"><Logic type="AC" ValueOverlap="5"/></Ustate></All>""")
        )
    {
        // The hero and the scripts must exist before Enter: the InitBattlePlayers hook builds the
        // player from them, and Role105 hears of the start of the battle.
        GiveHeroes(1);
        Lua(Scripts);
        Enter();
        Frames(20);
        hero = fight.GetSelfPlayer()!;
        Lua("hero = Battle.Cur:GetSelfPlayer() skills = hero.mBattleSkills");
    }

    static string Row(int idx, int slot, int act, string preact = "", float held = 0, int item = 0) =>
        $"{idx}\t{HeroClass}\t{slot}\t\t0\t0\t{item}\t2\t\t\t\t{act}\t1\t1\t1\t\t\t\t0\t0\t0\t1\t1\t4\t{held}\t\t{preact}";

    /// <summary>
    /// Reads and empties the list in one go, so a second call returns only what came after the
    /// first.
    /// </summary>
    static object? Heard() => Lua("local all = table.concat(heard, ' ') heard = {} return all");

    [Theory]
    [InlineData(1, "", 200)]
    [InlineData(2, " pre:12:2", ActIds.Stand)]
    [InlineData(3, " pre:13:3", ActIds.Stand)]
    [InlineData(4, " end:4", 200)]
    public void The_role_script_hears_of_its_skills(int slot, string heard, int act)
    {
        Lua($"hero:InvokeSkillChain({slot}, false)");
        Frames(15);
        // Each case begins with the note from entering the fight. Skill 12 has act 0, so the hero
        // stays standing; 13 has act 200 but its Pre returned true, which keeps that act from
        // being played.
        Assert.Equal(("battle:11" + heard, act), (Heard(), hero.GetAction()));
    }

    [Fact]
    public void Only_an_own_living_hero_can_be_summoned()
    {
        fight.mSceneCateAttrClient = new() { summon_role_type = 0 };
        // Discards the note from entering the fight, so that the empty string below can show that
        // nobody was summoned.
        Heard();
        // The user owns no hero of class 106, so the trigger must stay silent; class 105 is the
        // hero he has.
        Lua("skills:GetSkill(11).skdetail.summon_cls = 106 hero:InvokeSkillChain(1, false)");
        Assert.Equal("", Heard());

        Lua("skills:GetSkill(11).skdetail.summon_cls = 105 hero:InvokeSkillChain(1, false)");
        Assert.Equal("summon:11", Heard());
    }

    [Fact]
    public void Each_question_about_a_skill_has_an_answer_of_its_own()
    {
        // Both answers are fetched before either is read. If the query reused one object, the
        // second call would overwrite the first and both would describe skill 12.
        const string Ask = """
            hero:InvokeSkillChain(1, false)
            local a, b = skills:QueryCurStatus(skills:GetSkill(11)), skills:QueryCurStatus(skills:GetSkill(12))
            return string.format("%s %s %s %s %s", a.chain.mChainType, a.bDoing, a.bCanDoNext, b.bDoing, b.bCanDoNext)
            """;
        Assert.Equal("1 true false false true", Lua(Ask));
    }

    [Fact]
    public void A_battle_item_gives_its_ustates_runs_its_script_and_brings_a_variant_even_to_a_carrier()
    {
        const string Gain = "Battle.BattleItemMgr:AddBattleItem(BattleItemConfigMgr.Instance:FindByIdx(7), 1, nil)";
        Heard();
        Lua(Gain);
        // The script gets the stack and the option by=3. Ustate 9 comes with 2 overlaps at 5
        // attack each, so each item adds 10. The variant asks for item 7 with a 2 in the next
        // cell, so one stack still leaves act 200.
        Assert.Equal(
            ("op:1:3", 20f, 200),
            (Heard(), hero.mAttr!.Attack, hero.mBattleSkills!.GetSkill(11)!.skdetail!.act_id)
        );

        // The hero now carries a fighter while the second stack arrives, and the change to act 201
        // must come through all the same.
        hero.DoGrab(Fighter(9, 2), null);
        Lua(Gain + " hero.mTeamHPSkillStatus:AddUpdatePlayerAttr(hero)");
        Assert.Equal(
            ("op:2:3", 30f, 201),
            (Heard(), hero.mAttr.Attack, hero.mBattleSkills.GetSkill(11)!.skdetail!.act_id)
        );
        Assert.Equal(100L, Lua("return hero.mTeamHPSkillStatus:Clone():FindAttrByCls(105).hp"));
        Assert.Same(hero, fight.GetPlayerMajorSelfByCls(HeroClass));
    }

    [Fact]
    public void A_script_gets_a_random_one_of_the_targets()
    {
        hero.mTargetMgr!.SetTarget([Fighter(8, 2), Fighter(9, 2)]);
        // The query is lazy and the draws run when the line below reads them. With even odds, 30
        // draws miss one of the two targets about once in 500 million runs.
        var drawn = Enumerable.Range(0, 30).Select(_ => Lua("return hero.mTargetMgr:GetRandomTarget():GetID()"));
        Assert.Equal([8L, 9L], drawn.Distinct().Order());
    }

    [Fact]
    public void A_script_gets_the_description_of_a_skills_share_of_an_attribute()
    {
        const string Describe = """
            local share = GameAttr.NewZeroAttr()
            share:SetAttrV(enum.AttrType.ATTR_HPADDR, 2300, 0)
            return skills:GetSkill(11):GetValuePercentDesc(hero:GetRole(), share)
            """;
        // The attribute counts in ten-thousandths, so 2300 reads 23.00%. The number in brackets is
        // that share of the role's value, 23 out of 100.
        Assert.Equal("23.00%(23)", Lua(Describe));
    }

    [Fact]
    public void A_script_gets_the_lower_value_between_two_equal_levels()
    {
        // Equal levels leave a span of 0 to divide by, so the lower value 10 is returned as it is.
        // The conversion accepts whichever number type Lua hands back.
        Assert.Equal(10, Convert.ToInt32(Lua("return SkillConfUtils.AttrLerp(10, 20, 3, 3, 5)")));
    }
}
