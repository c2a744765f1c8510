/*
 * Checks the shipped content of the sample game instead of small texts made for a test. The
 * constructor reads its tables and act files from the content folder. One test follows the names
 * in them to effects, hits and projectiles, the other runs the pickup script and lets a hero take
 * an item.
 */
namespace Orvel.Tests;

/// <summary>What flies and lies about in the sample game.</summary>
public sealed class SampleShootTests()
    : FightState(
        ("HitPro", Text("text/HitPro.xml")),
        ("ShootConf", Text("text/ShootConf.xml")),
        ("106", Text("act/106.xml")),
        ("202", Text("act/202.xml")),
        ("209", Text("act/209.xml")),
        ("BattleUsableItemBase", Text("table/BattleUsableItemBase.tsv"))
    )
{
    /// <summary>
    /// The content folder is looked for five levels above the folder the tests run from, so a
    /// different output layout breaks these tests.
    /// </summary>
    static string File(string name) => Path.Combine(AppContext.BaseDirectory, "../../../../../content", name);

    /// <summary>
    /// The full name is needed because File means the method above inside this class.
    /// </summary>
    static string Text(string name) => System.IO.File.ReadAllText(File(name));

    [Fact]
    public void The_effects_hits_and_projectiles_that_the_sample_game_names_exist()
    {
        var shoots = ShootConfMgr.Instance().mapConf;
        // Without this an empty table would pass, since the loops below would check nothing.
        Assert.NotEmpty(shoots);
        foreach (var (id, shoot) in shoots)
        foreach (var state in shoot.arShootState)
        {
            // A state may have no effect, but one that it names must exist as a file.
            Assert.True(
                state.eff.sFile == "" || System.IO.File.Exists(File($"effect/{state.eff.sFile}.node.json")),
                $"projectile {id}: {state.eff.sFile}"
            );
            Assert.All(state.arAttBox, box => Assert.NotNull(PlayerHitProMgr.Instance().Find(box.mBox.nHitProID)));
        }
        // These are the act groups loaded by the constructor. Each throw needs a known projectile
        // and a direction other than zero.
        foreach (string group in (string[])["106", "202", "209"])
        foreach (var act in PlayerActConfMgr.Instance.PreloadActConf(group, false)!.mapActConf.Values)
            Assert.All(
                act.arShootConf,
                shoot =>
                    Assert.True(
                        shoots.ContainsKey(shoot.nShootID) && shoot.vDir != default,
                        $"{group}: act {act.nID} throws {shoot.nShootID} nowhere"
                    )
            );
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Tea_heals_whoever_picks_it_up()
    {
        Lua(Text("lua/d20_pickups.lua"));
        Enter();
        var self = Fighter(1, 1);
        fight.mBattleUserSelf.SetCurPlayer(self);
        // Starts low, so that the quarter of the maximum is not cut off at full health.
        self.SetHP(10);
        Assert.NotNull(fight.mPickableUsableItemObjMgr!.SpawnItem(1, 1, self.GetPos()));
        // The pickup does not happen in the first frame, so the item gets 60 of them.
        for (int i = 0; i < 60; i++)
            fight.mPickableUsableItemObjMgr.DoUpdate(Frame);
        Assert.Equal(10 + self.mAttr!.GetMaxHp() / 4, self.GetHP(), 2);
        Assert.Empty(log.Errors);
    }
}
