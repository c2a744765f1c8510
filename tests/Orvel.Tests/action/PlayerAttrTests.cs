/*
 * Checks how a character's attributes arise from base values and the changes that ustates make,
 * and how life and power are bounded. The tests set the base with OverrideBattleAttr and write
 * straight into the ustate attributes. RefreshBattleAttr must follow for changes to the maximum
 * HP, attack or speed to take effect, while the HP clamps already work in the next SetHP.
 */
namespace Orvel.Tests;

public sealed class PlayerAttrTests : ActStage
{
    /// <summary>The factor of critical hits that every character has.</summary>
    const float BaseCriticalFactor = 1.5f;

    PlayerAttr Attr => player.mAttr!;
    PlayerUstateAttr Ustates => player.mUstateMgr!.mUstateAttr;

    [Fact]
    public void Ustates_change_the_attributes_for_as_long_as_they_last()
    {
        Attr.OverrideBattleAttr(
            new()
            {
                hp = 1000,
                atk = 50,
                criv = 0.5f,
            }
        );
        Attr.SetHP(400);
        Ustates.fMaxHP = 500;
        Ustates.fAttack = 10;
        Ustates.fAttackRatio = 1.5f;
        Ustates.fCriVAdd = 0.2f;
        Ustates.fMoveSpeedRatio = -0.5f;
        Attr.RefreshBattleAttr();
        var now = Attr.BattleAttr;
        Assert.Equal(1000 + 500, Attr.GetMaxHp());
        // HP keeps its share of the maximum: 400 of 1000 becomes 600 of 1500, and 400 again once
        // the extra 500 is gone.
        Assert.Equal(400 * 1.5f, Attr.GetHP());
        // The sum comes before the ratio: 60 * 1.5 = 90, not 50 * 1.5 + 10 = 85.
        Assert.Equal((50 + 10) * 1.5f, now.atk);
        // A negative speed ratio gives 0 and not a walk backwards.
        Assert.Equal(0, Attr.MoveSpeed);
        Assert.Equal(ClientSettings.fMaxFuryPointNPC, Attr.fMaxFury);
        Assert.Equal(BaseCriticalFactor + 0.5f + 0.2f, now.criv, 4);
        Ustates.SetZero();
        Attr.RefreshBattleAttr();
        Assert.Equal(400, Attr.GetHP(), 3);
        Assert.Equal(50, now.atk);
        Assert.Equal(BaseCriticalFactor + 0.5f, now.criv);
        Assert.Equal(5, Attr.MoveSpeed);
    }

    [Fact]
    public void Life_and_power_stay_within_their_bounds()
    {
        Attr.OverrideBattleAttr(new() { hp = 1000 });
        Attr.ChangeHPBy(-5000);
        Assert.Equal(0, Attr.GetHP());
        Ustates.fHPClampMin = 1;
        Ustates.fHPClampMax = 500;
        Attr.SetHP(0);
        Assert.Equal(1, Attr.GetHP());
        Attr.SetHP(900);
        Assert.Equal(500, Attr.GetHP());
        // NaN is ignored and the last HP stays.
        Attr.SetHP(float.NaN);
        Assert.Equal(500, Attr.GetHP());

        Attr.SetSP(500, 0);
        // Slot 12 does not exist: writing to it does nothing, and reading slots 10 and -1 gives 0.
        Attr.SetSP(50, 12);
        Assert.Equal([100f, 0, 0], [Attr.GetSP(0), Attr.GetSP(10), Attr.GetSP(-1)]);
    }

    [Fact]
    public void Resistances_are_keywords_anywhere_in_a_text()
    {
        // Both the protecting and the opposite keyword occur, and the opposite one wins.
        Attr.ParseResistance("bati+nohitfly|hitflyprotect,hitflynoprotect");
        Assert.True(Attr.bBati);
        Assert.True(Attr.bNoHitFly);
        Assert.False(Attr.bEnableHitFlyProtection);
        Assert.False(Attr.bNoHitBack);
    }
}
