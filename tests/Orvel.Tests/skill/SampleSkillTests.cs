/*
 * Runs the skill code against the real content of the sample game instead of small made-up tables.
 * One test builds the skill slots of every main class found in the skill table and checks their
 * attributes and acts; the other presses the attack key at several rhythms and expects each press
 * to start a skill. Both load the tables first, then give the player an owner of the wanted class,
 * and only then build the chains, which depend on both.
 */
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The skills of the sample game, with their slots, attributes and acts.</summary>
public sealed class SampleSkillTests : ActStage
{
    /// <summary>
    /// Five levels up from the output directory: from a folder such as bin/Debug/net under
    /// tests/Orvel.Tests that is the root of the repository. A different output depth would break
    /// the path.
    /// </summary>
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "../../../../../content");

    sealed class Fist : PlayerInput
    {
        public bool IsDown;

        public override bool AttackKeyDown(int skindex) => IsDown && skindex == (int)ePlayerSkillChain.attack;
    }

    /// <summary>
    /// The file name without its extension becomes the name under which the config is looked up, so
    /// renaming a content file changes what the tests load.
    /// </summary>
    static (string, string)[] Texts(string folder) =>
        [
            .. Places
                .Files(Path.Combine(Content, folder))
                .Select(file => (Path.GetFileNameWithoutExtension(file), File.ReadAllText(file))),
        ];

    [Fact]
    public void Every_hero_has_its_slots_full_and_an_act_for_each_skill()
    {
        FillConfig([.. Texts("act"), .. Texts("text"), .. Texts("table")]);
        UstateConfigMgr.Instance.ReloadConf();
        player.mBattleSkills = new(player);
        var details = SkillConfMgr.Instance.mDetail;
        // Acts shared by the classes; a skill's act may be found here when the class has no act of
        // that number.
        var common = PlayerActConfMgr.Instance.PreloadActConf("100", true)!;
        // The classes come from the table itself, so a new main class is covered as soon as it has
        // a row.
        foreach (int cls in details.Select(row => row.rolecls).Distinct().Where(PlayerDef.IsMainRoleClass))
        {
            player.mOwner = new PlayerMajor(new GameRole(new() { Cls = cls }), null);
            player.mBattleSkills.BuildNonItemSkillChain();
            // A hero can have skills before somebody has made its acts.
            var acts = PlayerActConfMgr.Instance.PreloadActConf($"{cls}", false);
            foreach (int slot in PlayerDef.arNonSkillItemSkillChain)
            {
                var chain = player.mBattleSkills.GetChainByIndex(slot)!;
                // The pattern also fails when skattr is null, so a skill without a row of
                // attributes is reported with its class and slot just like one that does no
                // damage.
                Assert.True(
                    !chain.IsEmpty && chain.lstSkills.All(skill => skill!.skattr is { damrate: > 0 }),
                    $"class {cls}, slot {slot}"
                );
                if (acts != null)
                    Assert.All(
                        chain.lstSkills,
                        skill =>
                            Assert.NotNull(
                                acts.GetActConf(skill!.skdetail!.act_id) ?? common.GetActConf(skill.skdetail.act_id)
                            )
                    );
            }
        }
        Assert.Empty(log.Errors);
    }

    [Theory]
    [InlineData(105)]
    [InlineData(106)]
    [InlineData(107)]
    public void A_player_who_strikes_about_once_a_second_loses_no_blow(int cls)
    {
        const float step = 0.02f;
        FillConfig([.. Texts("text"), .. Texts("table")]);
        var fist = new Fist();
        player.mInput = fist;
        player.mOwner = new PlayerMajor(new GameRole(new() { Cls = cls }), null);
        var skills = player.mBattleSkills = new(player);
        skills.BuildNonItemSkillChain();
        foreach (float pause in new[] { 0.8f, 0.86f, 0.92f, 0.98f, 1.1f })
            for (int blow = 0; blow < 4; blow++)
            {
                // Cleared before each blow, so that a value left by the previous one cannot pass
                // for a new strike.
                skills.mLastSkill = null;
                for (float time = 0; time < pause; time += step)
                {
                    // The key is down for about the first three ticks of 0.02 seconds and up for
                    // the rest of the pause. A press that comes while the last blow still plays
                    // must therefore be remembered or it is lost.
                    fist.IsDown = time < 0.06f;
                    // The act's timing advances before the skills, which then decide by the
                    // current moment of the act whether the next blow may start.
                    player.mActTiming!.Update(step);
                    skills.Update(step);
                }
                Assert.True(skills.mLastSkill != null, $"blow {blow}, {pause} seconds after the one before");
            }
    }
}
