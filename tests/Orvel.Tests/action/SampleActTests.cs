/*
 * Loads the act files and the hit table of the sample game from the content folder and looks up
 * each hit and act that an act names. The folder is found by going up from the test's output
 * directory, so a build path of another depth breaks it.
 */
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>Checks the acts and hits of the sample game against each other.</summary>
public sealed class SampleActTests : CleanState
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "../../../../../content");

    [Fact]
    public void Every_hit_and_act_that_the_sample_acts_name_exists()
    {
        string[] acts = Places.Files(Path.Combine(Content, "act"), "*.xml");
        FillConfig([
            .. acts.Append(Path.Combine(Content, "text/HitPro.xml"))
                .Select(file => (Path.GetFileNameWithoutExtension(file), File.ReadAllText(file))),
        ]);
        // ToList makes the loading happen here. Left lazy, it would come after the check of the
        // log, which would then have nothing to report.
        var groups = acts.Select(file =>
                PlayerActConfMgr.Instance.PreloadActConf(Path.GetFileNameWithoutExtension(file), false)!
            )
            .ToList();
        var common = PlayerActConfMgr.Instance.GetActGroup(100)!;
        var hits = PlayerHitProMgr.Instance();
        Assert.Empty(log.Errors);

        foreach (var group in groups)
        foreach (var act in group.mapActConf.Values)
        {
            var missing = act
                .arAttackBox.Where(box => hits.Find(box.mBox.nHitProID) == null)
                .Select(box => $"hit {box.mBox.nHitProID}")
                .Concat(
                    act.arPlayerStateSwitch.Where(way => way.nDestStateParam > 0 && Missing(way.nDestStateParam))
                        .Select(way => $"act {way.nDestStateParam}")
                );
            // Comparing texts makes a failure say which group and act name what.
            Assert.Empty(missing.Select(what => $"{group.nGroupID}: act {act.nID} names {what}"));
            // An act may come from its own group, from the common group 100, or be the common
            // default act of its state, whose number is the state times ten.
            bool Missing(int id) =>
                (
                    group.GetActConf(id)
                    ?? common.GetActConf(id)
                    ?? common.GetActConf(PlayerDef.StateParamToState(id) * 10)
                ) == null;
        }
    }
}
