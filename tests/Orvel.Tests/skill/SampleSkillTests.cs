namespace Orvel.Tests;

/// <summary>The skills and unit states of the sample game hold together.</summary>
public sealed class SampleSkillTests : ActStage
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "../../../../../content");

    static (string, string)[] Texts(string folder) =>
        [
            .. Directory
                .GetFiles(Path.Combine(Content, folder))
                .Select(file => (Path.GetFileNameWithoutExtension(file), File.ReadAllText(file))),
        ];

    [Fact]
    public void Every_hero_has_its_slots_full_and_an_act_for_each_skill()
    {
        FillConfig([.. Texts("act"), .. Texts("text"), .. Texts("table")]);
        UstateConfigMgr.Instance.ReloadConf();
        player.mBattleSkills = new(player);
        var details = SkillConfMgr.Instance.mDetail;
        var common = PlayerActConfMgr.Instance.PreloadActConf("100", true)!;
        foreach (int cls in details.Select(row => row.rolecls).Distinct().Where(PlayerDef.IsMainRoleClass))
        {
            player.mOwner = new PlayerMajor(new GameRole(new() { Cls = cls }), null);
            player.mBattleSkills.BuildNonItemSkillChain();
            // A hero can have skills before somebody has made its acts.
            var acts = PlayerActConfMgr.Instance.PreloadActConf($"{cls}", false);
            foreach (int slot in PlayerDef.arNonSkillItemSkillChain)
            {
                var chain = player.mBattleSkills.GetChainByIndex(slot)!;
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
}
