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
    public void Every_hero_has_its_slots_full_and_what_skills_and_states_name_is_there()
    {
        FillConfig([.. Texts("act"), .. Texts("text"), .. Texts("table")]);
        UstateConfigMgr.Instance.ReloadConf();
        player.mBattleSkills = new(player);
        var details = SkillConfMgr.Instance.mDetail;
        var common = PlayerActConfMgr.Instance.PreloadActConf("100", true)!;
        foreach (int cls in details.Select(row => row.rolecls).Distinct().Where(PlayerDef.IsMainRoleClass))
        {
            player.nCurActType_Cached = cls;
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

        var named = details
            .SelectMany(row => $"{row.sActUstate};{row.sHitUstate}".Split(';'))
            .Select(BattleUstateStartParamConf.Parse)
            .OfType<BattleUstateStartParamConf>();
        Assert.All(named, ustate => Assert.NotNull(UstateConfigMgr.Instance.Find(ustate.idx)));
        var kinds = File.ReadAllText(Path.Combine(Content, "text/Ustate.xml"));
        foreach (var logic in XmlUtils.XmlGetAllChildElements(Xml.Parse(kinds, out _), "Logic"))
            Assert.True(UstateLogicFactory.GetPool(logic.GetAttribute("type")) != null, logic.OuterXml);
        Assert.Empty(log.Errors);
    }
}
